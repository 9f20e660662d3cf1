#pragma once

#include "ui/BaseLayer.h"

class PetInfoLayer;
class PetShowLayer;

// All about one pet, owned or not: itself, what it can do, and where its fragments are to be had. It attacks wherever
// the page is touched.
class PetDetailLayer : public BaseLayer
{
public:
    static PetDetailLayer* create(const std::string& petID) { return make<PetDetailLayer>(petID); }
    explicit PetDetailLayer(const std::string& petID) : petID(petID) {}
    bool init() override;

    void updataUserInfo() override;

private:
    void addSources();
    void showFigure();

    const std::string petID;
    PetInfoLayer* info = nullptr;
    PetShowLayer* figure = nullptr;
};
