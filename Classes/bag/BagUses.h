#pragma once

class Bag;

// Where an item of the bag is used, by what its row in the table says.
void useFromBag(Bag* bag, int itemID);
