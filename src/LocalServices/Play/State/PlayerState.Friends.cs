namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for friends.</content>
public sealed partial class PlayerState
{
    public Friendships Friends { get; set; } = new();
}
