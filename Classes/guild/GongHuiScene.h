#pragma once

class Scene;

// The guild's home ground, in place of the hub.
class GongHuiScene
{
public:
    static constexpr int RAID = 3;

    static Scene* createScene(int building); // which opens at once
};
