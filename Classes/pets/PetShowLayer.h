#pragma once

#include "engine/Engine.h"

class SpineFile;

// A pet on its pedestal, with its kind, level and power above it, its stars beside it and its name below. Placed by the
// middle of its feet. A pet that the player doesn't own stands there grey and still, as it would be at first.
class PetShowLayer : public Node
{
public:
    enum Layout
    {
        LOW = 1,
        HIGH = 2 // the plates above the pet hang 30 points higher
    };

    static PetShowLayer* createPetInfo(const std::string& petID, int layout);
    static PetShowLayer* createPetInfoInExplore(const std::string& petID,
                                                int layout); // as drawn: new, alive, in colour
    PetShowLayer(const std::string& petID, int layout, bool drawn) : petID(petID), layout(layout), drawn(drawn) {}
    bool init() override;

    // After a change of the player's record.
    void updatePetPower();
    void updataInfoByLvUp();
    void updataInfoByStarUp();

    bool isTouchPet(const Touch& touch) const;
    void playSpineAnim(const std::string& animation); // once

    // Things around the pet: below a z of 10 they lie behind it.
    void addChildOnBg(Node* node, int z);
    void setStarEffect(int star);               // that star pops
    void celebrate(const std::string& caption); // a picture rises over the pet, in a shower of light

private:
    void addPlates(int level, int power);
    void addStars(int stars);
    void addName(int quality);
    Vec2 starPlace(int star) const;

    std::string petID;
    int layout;
    bool drawn;
    bool owned = false;
    SpineFile* figure = nullptr;
    Label* level = nullptr;
    Label* power = nullptr;
    SpriteSheets effects;
};
