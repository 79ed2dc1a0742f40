namespace Vantor.UI.WorldMap;

/// <summary>The kinds of buttons in the menus of units. Each kind has its own icon.</summary>
public enum WorldBtnType
{
    Collect = 0,
    Buy = 1,
    Conversation = 2,
    Expression = 3,
    Attack = 4,
    View = 5,
    Open = 6,
    Mission = 7,
    Cancel = 8,
    Friend = 9,
    Team = 10,
    Enter = 11,
    PK = 12,
    Match = 13,
}
