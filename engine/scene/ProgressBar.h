#pragma once

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

// A picture that fills from the left.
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
