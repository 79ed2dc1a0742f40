namespace Vantor.Sys.Chat;

/// <summary>The channels of the chat, by the numbers that they have in tables and messages.</summary>
public enum ChannelType
{
    System = 1,
    World = 2,
    Guild = 3,

    /// <summary>Those whose homes stand near the player's on the world map.</summary>
    Nearby = 4,

    Team = 5,

    /// <summary>With one other player: there may be many of these.</summary>
    PrivateChat = 6,

    /// <summary>Where teams look for members. Nobody types here.</summary>
    TeamHall = 7,
}
