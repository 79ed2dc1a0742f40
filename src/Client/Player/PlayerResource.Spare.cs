namespace Vantor.Sys.Player;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class PlayerResource
{
    /// <summary>Gems that are bound to the account. They are counted separately from <see cref="Gemstone"/>.</summary>
    public uint Lock_Gemstone { get => this[ResourceType.RT_BindGem]; set => this[ResourceType.RT_BindGem] = value; }

    public uint Guild_Funds { get => this[ResourceType.RT_GuildMoney]; set => this[ResourceType.RT_GuildMoney] = value; }

    public uint ArenaCoin { get => this[ResourceType.RT_Arena]; set => this[ResourceType.RT_Arena] = value; }

    public uint FriendshipPoint { get => this[ResourceType.RT_FriendshipPoint]; set => this[ResourceType.RT_FriendshipPoint] = value; }

    /// <summary>Green stones, which open slots of the resonance crystal.</summary>
    public uint GreenStone { get => this[ResourceType.RT_GreenStone]; set => this[ResourceType.RT_GreenStone] = value; }
}
