#pragma once

#include "ui/Pane.h"

#include <map>

// The places of the training pool. Closed ones open for diamonds from some level on; in the others pets gather
// experience until the player takes it for all of them.
class TrainingSlots : public Pane
{
public:
    enum Tag
    {
        ICON = 7, // on a place: a tap counts there
        FIRST_PLACE = 50
    };
    struct Place
    {
        int pet = 0; // 0: nobody
        int exp = 0; // gathered so far
    };
    using Places = std::map<int, Place>; // the open ones, from 0 on

    static TrainingSlots* create() { return make<TrainingSlots>(); }
    static Places read(Package& reply);
    bool init() override;

    void show(const Places& places);
    bool touched(const Touch& touch) override;
    void answered(Package& reply) override;

private:
    void refill();
    Node* createCell(int number) const;
    void addLock(Node* cell, const Value& row) const;
    void addPet(Node* cell, const Place& place) const;

    void tapPlace(int number);
    void open(int number);
    void choosePet(int number);
    void collect();
    void readOpened(Package& reply);
    void readGains(Package& reply);

    Places places;
    int asked = 0;
    int fullExp = 0; // of one place
    ScrollView* list = nullptr;
};
