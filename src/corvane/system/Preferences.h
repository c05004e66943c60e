#pragma once
#include <filesystem>
#include <string>
#include <string_view>

namespace Corvane {

/// Small values by name that outlive the program. What a frame changes is on the disk when the frame ends, so a kill
/// loses nothing. For the main thread only.
namespace Preferences {

/// Takes them from a file in this existing folder, and keeps them there from now on. A damaged file is put aside, and
/// there are none. Until this is called they are kept in memory.
void Open(const std::filesystem::path& folder);

/// The value of a name; `otherwise` when there is none or when it is of another type.
int Get(std::string_view name, int otherwise);
float Get(std::string_view name, float otherwise);
std::string Get(std::string_view name, const std::string& otherwise);

void Set(std::string_view name, int value);
void Set(std::string_view name, float value);
void Set(std::string_view name, std::string value);

bool Has(std::string_view name);
void Delete(std::string_view name);
void DeleteAll();

/// Writes what has changed. Each frame ends with this. A failure is logged, and the next change tries again.
void Flush();

/// Writes what has changed and forgets everything. The world does so when it ends.
void Close();

} // namespace Preferences

} // namespace Corvane
