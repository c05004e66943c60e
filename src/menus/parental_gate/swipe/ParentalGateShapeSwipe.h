#pragma once
#include "corvane/animation/LineRenderer.h"
#include "corvane/graphics/Camera.h"
#include "menus/parental_gate/swipe/SwipePath.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A knob in the world that is dragged along a line. It draws two lines of its own: the whole way, and on it what has
/// been done. A knob that is let go before the end slides back, also while game time stands still.
class ParentalGateShapeSwipe final : public Corvane::Component {
    FIELDS(ParentalGateShapeSwipe, Knob, Shape, ProgressDecay, MaxRange, RangePower, UpdateIterations, DetailSize,
           ForegroundScale, BackgroundColor, ForegroundColor, GenerateVertexCount, GenerateRadius,
           ReleaseMouseOnSuccess, OverwriteShape)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"UpdateIterations", 0, 1000},
                                                          {"GenerateVertexCount", 0, 10'000}};

    /// A drag has ended, at this progress.
    Corvane::Event<float> SwipeFinished;

    Corvane::Ref<ButtonWidget> Knob;           // a child
    Corvane::Ref<Corvane::LineRenderer> Shape; // the way in this object's units, its width and its corners
    float ProgressDecay = 1;                   // in a second; with 0 the knob stays
    float MaxRange = 1;                        // how far one step pulls the knob, in halves of the line's width
    float RangePower = 1;                      // how strictly that holds
    int UpdateIterations = 1;                  // steps in a frame
    float DetailSize = 1;                      // pixels between two points of the way
    float ForegroundScale = 1;                 // the width of what has been done, as a part of the line's
    Corvane::Color BackgroundColor{0.5f, 0.5f, 0.5f, 1}, ForegroundColor{1, 0.92156863f, 0.015686275f, 1};
    bool ReleaseMouseOnSuccess = true; // the drag ends as soon as the knob arrives

    /// The one that it is touched through; the main one when there is none.
    Corvane::Ref<Corvane::Camera> camera;

    /// From 0 to 1.
    float Progress() const { return progress; }
    /// While it is off the knob neither follows nor slides back.
    void Enable(bool value);

    /// For an editor: makes the Shape a regular polygon, clockwise from the top. With fewer than 2 corners it stays.
    void OverwriteShape();
    int GenerateVertexCount = 0;
    float GenerateRadius = 0;

protected:
    void Wake() override;
    void OnEnable() override;
    void Update() override;

private:
    Corvane::Camera& TheCamera() const { return camera ? *camera : Corvane::Camera::RequireMain(); }
    void SetUpLine(Corvane::Ref<Corvane::LineRenderer>& line, const char* name, float scale, Corvane::Color color,
                   float z);
    void ShowPoints(Corvane::LineRenderer& line, std::size_t count) const;
    std::optional<Corvane::Vector2> PointerPlace() const;
    void Follow(Corvane::Vector2 pointer);
    void StepToward(Corvane::Vector2 pointer);
    void FallBack();
    void MoveKnob(Corvane::Vector2 place);
    void EndDrag();

    Corvane::Ref<Corvane::LineRenderer> backgroundShape, foregroundShape;
    SwipePath path;
    float progress = 0, radius = 0;
    bool isSwiping = false, isPaused = false;
};

} // namespace Orvel::ToolKit::StandardMenus
