namespace Vantor.BattleEngine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal sealed partial class Dice
{
    public int Seed => seed;
}
