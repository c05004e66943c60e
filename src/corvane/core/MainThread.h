#pragma once
#include <functional>

namespace Corvane {

/// The thread that runs all frames. Everything in the engine belongs to it unless a header says otherwise.
namespace MainThread {

bool IsCurrent();

/// Runs a function in the next update of the main thread, after those posted earlier. Any thread may call it. This is
/// the engine's own way, and that of whatever has to run even as the program ends; a service of the toolkit or the game
/// takes CorvaneDispatcher.
void Post(std::function<void()> function);

/// Runs what was posted until now; what these functions post waits for the next call.
void RunPosted();

/// Makes the calling thread the main one. A world does so when it begins.
void Claim();

} // namespace MainThread

/// Threads for work on plain data; results come back through MainThread::Post.
namespace WorkerThreads {

void Run(std::function<void()> work);

/// Returns when no work is left.
void Finish();

/// Whether each frame first waits for all running work, so that results always arrive in the same frame.
void WaitEachFrame(bool wait);
bool WaitsEachFrame();

} // namespace WorkerThreads

} // namespace Corvane
