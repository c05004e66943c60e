#pragma once
#include <cstddef>
#include <vector>

namespace Corvane {

/// The components of a kind that take part now, in no particular order. However many there are, one leaves at once:
/// each keeps its `placeInRoster`.
template<class T> class Roster {
public:
    /// It holds until one comes or goes.
    const std::vector<T*>& All() const { return members; }

    void Add(T& member) {
        member.placeInRoster = members.size();
        members.push_back(&member);
    }
    /// Does nothing for one that isn't in it.
    void Remove(T& member) {
        std::size_t place = member.placeInRoster;
        if (place >= members.size() || members[place] != &member) return;
        members[place] = members.back();
        members[place]->placeInRoster = place;
        members.pop_back();
    }

private:
    std::vector<T*> members;
};

} // namespace Corvane
