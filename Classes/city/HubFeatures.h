#pragma once

class MainCity;
class Package;

// What opens over the hub, and in place of it (app/HubFeatures.cpp).
namespace HubFeatures
{
void open(MainCity* city, int button);           // what a button stands for, or why it can't be had yet
void reopen(MainCity* city, int code);           // where the player was before a battle, or where its result leads
void enterGuild(MainCity* city, Package& reply); // the player's own, or a list of all
void prepare();                                  // what would open late if it were unpacked only then
}
