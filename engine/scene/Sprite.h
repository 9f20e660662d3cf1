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
    void setPicture(const Picture& picture);
    const Picture& picture() const { return shownPicture; }
    bool found() const { return shownPicture.found(); }

protected:
    void draw(Canvas& canvas) override;

private:
    Picture shownPicture;
};
