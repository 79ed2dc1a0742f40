using Vantor.Battle.Define;

namespace Vantor.Battle.Components;

/// <summary>Who has a place on the field.</summary>
public sealed class PlayerInfo
{
    /// <summary>The battle's number for the player.</summary>
    public int playerID;

    public ulong userID;
    public E_Direction direction;
}
