#pragma once
#include "corvane/graphics/Drawing.h"
#include "corvane/platform/SoftwarePainter.h"

#include <filesystem>

/// Leaves it as NAME.png in the folder `pictures` of the build, to be looked at.
inline void KeepPicture(const std::string& name, const Corvane::Image& picture) {
    std::filesystem::create_directories("pictures");
    Corvane::SaveImage("pictures/" + name + ".png", picture);
}

/// Draws the world as it is now, and keeps that picture.
inline void KeepShot(const std::string& name) {
    static Corvane::SoftwarePainter painter(1); // outlives the textures that are made with it
    Corvane::DrawFrame(painter);
    KeepPicture(name, painter.Picture());
}
