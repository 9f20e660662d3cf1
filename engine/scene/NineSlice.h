#pragma once

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

// A picture whose middle stretches while its edges keep their size.
class NineSlice : public Node
{
public:
    // The edges that keep their size, in pixels of the picture.
    struct Insets
    {
        float top = 0, bottom = 0, left = 0, right = 0;
    };

    static NineSlice* create(const std::string& picture);            // thirds, at the picture's size
    static NineSlice* create(const std::string& picture, Size size); // thirds
    static NineSlice* create(const std::string& picture, Size size, Insets edges);
    static NineSlice* create(const std::string& picture, Size size, Rect middle); // what stretches, from the top left
    bool init() override;

    void setPicture(const std::string& picture); // keeps the size
    void setMirrored(bool mirrored) { this->mirrored = mirrored; }
    bool found() const { return shownPicture.found(); }

protected:
    void draw(Canvas& canvas) override;

private:
    Picture shownPicture;
    std::optional<Insets> edges; // none: thirds
    bool mirrored = false;
};
