namespace Vantor.UI.Mall;

/// <summary>The gifts of a level.</summary>
public sealed class LordLvGiftItem : BattlePassPointItem
{
    protected override string NameOf(PassStep step) => $"{GameStringMgr.GetInstance().GetLv()}{step.Goal}";
}
