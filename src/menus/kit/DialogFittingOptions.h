#pragma once
#include "corvane/ui/Canvas.h"

namespace Orvel::ToolKit::StandardMenus {

/// Fits a dialog into a camera's picture. This and Corvane::Label are all that a view needs to know about whether it is
/// drawn on a canvas or with meshes. So it is written once, with Ref<Label> for its texts, and gets two thin names:
///
///     class QuizUIViewCanvasUI final : public QuizUIViewBase {
///         FIELDS(QuizUIViewCanvasUI, DialogFittingOptions)
///         DialogFittingOptionsCanvasUI DialogFittingOptions;
///         DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }
///     };
class DialogFittingOptionsBase {
public:
    virtual ~DialogFittingOptionsBase() = default;

    Corvane::Ref<Corvane::Transform> transform; // the dialog
    Corvane::Ref<Corvane::Camera> camera;       // without one nothing is fitted

    void Initialize(Corvane::Transform& dialog) { transform = &dialog; }
    /// Takes the main camera for an absent one.
    void Initialize(Corvane::Transform& dialog, Corvane::Ref<Corvane::Camera> shownBy, std::optional<int> layer = {});
    /// Of the dialog and all below it.
    void SetLayer(int layer);

    /// `boundsMinZ` is how far back the dialog's nearest part lies in it. With `keepZ` it stays at its depth.
    virtual void Update(float boundsMinZ, bool keepZ) = 0;
    void Update2D() { Update(0, true); }
    /// The dialog's frame; x and y are its middle.
    virtual Corvane::Rect Bounds() const = 0;
};

/// For meshes: the frame is in the middle of the picture, and as large as fits.
class DialogFittingOptions final : public DialogFittingOptionsBase {
    FIELDS(DialogFittingOptions, FrameRect, ZOffset)
public:
    Corvane::Rect FrameRect; // in the dialog's units, x and y being its middle; one without a size isn't fitted
    float ZOffset = 1;       // how far behind the camera's near end

    void Update(float boundsMinZ, bool keepZ) override;
    Corvane::Rect Bounds() const override { return FrameRect; }
};

/// A canvas fits itself. A dialog without one only moves to the camera.
class DialogFittingOptionsCanvasUI final : public DialogFittingOptionsBase {
    FIELDS(DialogFittingOptionsCanvasUI, Canvas)
public:
    Corvane::Ref<Corvane::Canvas> Canvas;

    void Update(float boundsMinZ, bool keepZ) override;
    /// The canvas with its size in pixels, else what the camera sees, else nothing.
    Corvane::Rect Bounds() const override;
};

} // namespace Orvel::ToolKit::StandardMenus
