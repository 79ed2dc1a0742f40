using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The borderland.</summary>
public sealed class BorderlandMap : MapBase
{
    protected override void PlaceHomes() => BorderlandSys.GetInstance().OnMapEnter();
}
