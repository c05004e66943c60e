#pragma once
#include "corvane/graphics/TextureAsset.h"

#include <span>

namespace Corvane {

/// A texture whose pixels code sets and reads, row after row from the bottom. That throws NotSupported for a format
/// that isn't supported, and InvalidOperation once it is no longer readable.
class Texture2D final : public TextureAsset {
public:
    std::vector<Color32> GetPixels32() const;
    /// Throws OutOfRange unless there is one for each of its own.
    void SetPixels32(std::span<const Color32> pixels);
    /// Takes all of its pixels from the lower left of another texture. Throws OutOfRange for a smaller one.
    void ReadPixels(const TextureAsset& from);

    /// Declares its pixels finished.
    void Apply(bool makeNoLongerReadable);
    bool IsReadable() const { return isReadable; }

    /// Transparent again. False, and nothing changes, when it isn't readable or no picture can have that size.
    bool Reinitialize(int width, int height);

    Image Picture() const override;

private:
    void RequireAccess() const;

    Image image; // counts while it has the texture's size
    bool isReadable = true;
};

} // namespace Corvane
