using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The tutorial's map.</summary>
public sealed class NewGuideMapSys : Sys_Singleton<NewGuideMapSys>, IMapSys<NewGuideMap>
{
    public NewGuideMap? map { get; private set; }

    /// <summary>No server is asked.</summary>
    public bool hasSelfUser => true;

    public void SetMap(NewGuideMap? newMap) => map = newMap;

    /// <summary>Puts the player on the map.</summary>
    public void Init(WorldMapData data)
    {
    }
}
