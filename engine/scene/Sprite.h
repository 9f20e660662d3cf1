#pragma once

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

// A picture. Its name is looked up among the frames of the sheets first, then as a file on the search paths.
// A missing one makes an empty sprite of size 0 and one line in the log.
class Sprite : public Node
{
public:
    static Sprite* create() { return make<Sprite>(); } // empty, to hold others
    static Sprite* create(const std::string& picture);
    static Sprite* createFromFile(const std::string& file); // never a frame
    bool init() override;

    void setPicture(const std::string& picture); // keeps children, scale and tag
    void setPictureFile(const std::string& file);
    void setPicture(const Picture& picture);
    const Picture& picture() const { return shownPicture; }
    bool found() const { return shownPicture.found(); }

protected:
    void draw(Canvas& canvas) override;

private:
    Picture shownPicture;
};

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
    Insets edges;
    bool thirds = true;
    bool mirrored = false;
};

// Fills from the left.
class ProgressBar : public Node
{
public:
    static ProgressBar* create(const std::string& picture);
    bool init() override;

    void setPercent(float percent); // held within 0 to 100
    float percent() const { return filled; }
    bool found() const { return shownPicture.found(); }

protected:
    void draw(Canvas& canvas) override;

private:
    Picture shownPicture;
    float filled = 0;
};

// Shows its children only where its masks are drawn, or (inverted) only where they are not. The masks may move,
// scale and run actions while shown; clippers may stand inside one another and inside scroll views.
class Clipper : public Node
{
public:
    static Clipper* create(Node* mask = nullptr);
    bool init() override;

    void addMask(Node* mask, const Place& place = {}); // their pictures together
    Node* masks() const { return stencil; }
    void setInverted(bool inverted) { this->inverted = inverted; }
    void setAlphaThreshold(float threshold) { alphaThreshold = threshold; } // a mask counts where its alpha is above

protected:
    void drawTree(Canvas& canvas) override;
    void entered() override;
    void left() override;

private:
    Ref<Node> stencil;
    bool inverted = false;
    float alphaThreshold = 0;
};
