namespace Vantor.Sys.Chat;

/// <summary>The channels of the chat. Tables and messages contain these numbers.</summary>
public enum ChannelType
{
    System = 1,
    World = 2,
    Guild = 3,

    /// <summary>Players whose islands are near the player's on the world map.</summary>
    Nearby = 4,

    Team = 5,

    /// <summary>A chat with one other player. There can be several of them.</summary>
    PrivateChat = 6,

    /// <summary>Invitations to teams. Players send them with buttons on other screens, and can't type messages here.</summary>
    TeamHall = 7,
}
