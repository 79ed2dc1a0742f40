using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Where a guild hunts.</summary>
public sealed class GuildHuntingMap : MapBase
{
    protected override void PlaceHomes() => GuildHuntingSys.GetInstance().OnMapEnter();
}
