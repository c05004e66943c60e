#pragma once
#include <string>
#include <string_view>

namespace Orvel::ToolKit::StandardMenus {

/// A number in LocalPrefs, below the prefix of IReviewSettings. It is 0 when it is missing or no number, and each
/// change is saved at once.
class ReviewCounter {
public:
    explicit ReviewCounter(std::string_view name);

    int Get() const;
    void Set(int count);
    void Increment();

private:
    std::string key;
};

/// What this device remembers of the rate menu. All of it is in LocalPrefs, so any two of these agree.
class RateAppPreferences {
public:
    // Games since each of these has last allowed the menu.
    int GameFinishedCount() const { return gameFinished.Get(); }
    void SetGameFinishedCount(int count) { gameFinished.Set(count); }
    void IncrementGameFinished() { gameFinished.Increment(); }
    void ResetGameFinishedCount() { gameFinished.Set(0); }

    int GameNotFinishedCount() const { return gameNotFinished.Get(); }
    void SetGameNotFinishedCount(int count) { gameNotFinished.Set(count); }
    void IncrementGameNotFinished() { gameNotFinished.Increment(); }
    void ResetGameNotFinishedCount() { gameNotFinished.Set(0); }

    /// How often the menu was really shown.
    int ShowedCount() const { return showed.Get(); }
    void SetShowedCount(int count) { showed.Set(count); }
    void IncrementShowedCount() { showed.Increment(); }
    void ResetShowedCount() { showed.Set(0); }

    /// The store has been opened for a rating; nobody learns whether one was given.
    bool IsRated() const { return rated.Get() != 0; }
    void SetIsRated(bool isRated) { rated.Set(isRated); }
    void MarkAsRated() { SetIsRated(true); }

    /// The menu has been allowed once.
    bool IsFirstShowed() const { return firstShowed.Get() != 0; }
    void SetIsFirstShowed(bool isFirstShowed) { firstShowed.Set(isFirstShowed); }
    void MarkAsFirstShowed() { SetIsFirstShowed(true); }

    /// A line for each of them.
    std::string ToString() const;

private:
    ReviewCounter gameFinished{"gameFinishedCount"}, gameNotFinished{"gameNotFinishedCount"};
    ReviewCounter showed{"rateAppShowedCount"}, rated{"IsRated"}, firstShowed{"isFirstShowed"};
};

} // namespace Orvel::ToolKit::StandardMenus
