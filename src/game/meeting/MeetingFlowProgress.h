#pragma once

namespace Orvel::Yumbalo {

/// What paces the meeting's default units. It isn't stored, and this game never counts: both stay 0.
class MeetingFlowProgress {
public:
    int ShowsCount() const { return showsCount; }
    /// Since the last show.
    int SkippedShown() const { return skippedShown; }

    void IncreaseShownCount() {
        ++showsCount;
        skippedShown = 0;
    }
    void IncreaseSkippedShown() { ++skippedShown; }

private:
    int showsCount = 0, skippedShown = 0;
};
using IMeetingFlowProgress = MeetingFlowProgress;

} // namespace Orvel::Yumbalo
