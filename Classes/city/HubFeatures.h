#pragma once

class MainCity;

// What opens over the hub.
namespace HubFeatures
{
void open(MainCity* city, int button); // what a button stands for, or why it can't be had yet
void reopen(MainCity* city, int code); // where the player was before a battle, or where its result leads
}
