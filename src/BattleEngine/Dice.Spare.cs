namespace Vantor.BattleEngine;

/// <content>Ready for use, called by nothing yet.</content>
internal sealed partial class Dice
{
    public int Seed => seed;
}
