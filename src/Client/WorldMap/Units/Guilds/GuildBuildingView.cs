namespace Vantor.Game.WorldMap;

/// <summary>A building of a territory, so that a tap finds it.</summary>
public sealed class GuildBuildingView : Component
{
    public ulong guildId { get; set; }

    public int indexId { get; set; }
}
