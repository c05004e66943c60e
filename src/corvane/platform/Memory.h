#pragma once

namespace Corvane {

/// From now on a large block goes back to the machine when it is freed. Otherwise each thread that has decoded a
/// picture would keep the room that this took.
void ReturnLargeBlocksWhenFreed();

} // namespace Corvane
