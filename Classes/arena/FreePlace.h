#pragma once

class Node;

// A position of a formation where nobody stands. It says whether that is in front.
Node* createFreePlace(int position);
