#pragma once
#include "corvane/system/Device.h"

namespace Corvane {

/// The device that somebody wants the program to believe in: a file of JSON that names members of Device.
class Phone {
public:
    /// Without the file it names nothing. Throws an Error that says in one line what is wrong with it.
    explicit Phone(const std::filesystem::path& file);

    /// Replaces all that the file names. Without a network the speed is 0, whatever it says.
    void Describe(Device& device) const;
    /// Only what it says of the screen, since other threads may be reading the rest.
    void DescribeScreen(Device& device) const;

private:
    std::string text = "{}";
};

} // namespace Corvane
