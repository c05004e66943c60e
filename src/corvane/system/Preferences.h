#pragma once
#include <filesystem>
#include <string>
#include <string_view>

namespace Corvane {

/// Small values by name that outlive the program. What a frame changes is in the file when the frame ends, so a kill
/// loses nothing. For the main thread only.
namespace Preferences {

/// Takes them from a StoredFile in this existing folder, and keeps them there from now on. A value of an unknown kind
/// stays as it is until it is set, and costs no other. Until this is called they are kept in memory.
void Open(const std::filesystem::path& folder);

/// The value of a name; `otherwise` when there is none or, with one warning, when it is of another kind.
int Get(std::string_view name, int otherwise);
float Get(std::string_view name, float otherwise);
std::string Get(std::string_view name, const std::string& otherwise);
/// A number to count on from, whatever is stored: 0 or more, and far below the largest int.
int GetCount(std::string_view name);

void Set(std::string_view name, int value);
void Set(std::string_view name, float value);
void Set(std::string_view name, std::string value);

bool Has(std::string_view name);
void Delete(std::string_view name);
void DeleteAll();

/// Saves what has changed, without waiting for the disk. Each frame ends with this.
void Flush();

/// Saves what has changed, waits for the disk and forgets everything. The world does so when it ends.
void Close();

} // namespace Preferences

} // namespace Corvane
