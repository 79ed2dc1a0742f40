namespace Vantor.UI.Arena.SkyArena;

/// <summary>An entry in a reward box or gift: hero fragments or building cards.</summary>
public sealed class SkyArena_CardItem : Component
{
    /// <summary>The text about cards of any kind, which is kind 0. The texts about the kinds 1 to 5 have the next numbers.</summary>
    private const int _anyCardsText = 101250;

    private int _type;

    /// <param name="type">The kind of cards: 0 any, 1 any heroes, 2 rare, 3 epic, 4 legendary heroes, 5 buildings. The tables only have 1 and 5.</param>
    public void Init(int type) => _type = type;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => MessagePanelMgr.GetInstance().ShowTip(
        Text(_anyCardsText + _type), Owner, OffectX: 0, OffsetY: -0.5f, TipPivotX: 0.5f, TipPivotY: 1, FixWidth: 260, horizontalFit: FitMode.Unconstrained));
}
