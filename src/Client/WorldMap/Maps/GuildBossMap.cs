using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Where a guild fights its boss.</summary>
public sealed class GuildBossMap : MapBase
{
    protected override void PlaceHomes() => GuildBossSys.GetInstance().OnMapEnter();
}
