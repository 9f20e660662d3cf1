#pragma once

// The tour's way through the game, a function for each stretch. A new screen is a few lines in one of them.
namespace Routes
{
void newPlayer();      // from the splash to the first reward
void veteran();        // somebody to whom every feature is open
void sideScreens();    // the same player's
void badConnections(); // and back into the game after each

// From the notice to the hub, which shows the player's name.
void logIn(const char* name);       // and an advertisement
void returnToHub(const char* name); // without it
}
