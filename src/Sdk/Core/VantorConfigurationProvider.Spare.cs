namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class VantorConfigurationProvider
{
    /// <summary>The player's character; null until the player has entered the game.</summary>
    public virtual VantorGameCharacter? GameCharacter => null;

    /// <summary>The game server on which the player is; null until the player has entered the game.</summary>
    public virtual VantorGameServer? GameServer => null;

    /// <summary>Closes the question or message that <see cref="Ask"/> shows, if one is open, and cancels its task.</summary>
    public abstract void StopAsking();
}
