using System.Collections;

namespace Vantor.Game.WorldMap;

/// <summary>The map of the whole world.</summary>
public sealed class MainMap : MapBase
{
    public bool isInSiegeArea { get; set; }

    /// <summary>Builds what lies below the islands, over several frames.</summary>
    public IEnumerator CreateBG()
    {
        yield break;
    }

    /// <summary>Drops the islands and monsters around; the server tells them again.</summary>
    public void ForgetUnits() => logic.OnRequestViewInfoRemoveCache(currentViewPoint, 0, 0, force: true);

    /// <summary>A building of a guild's territory, or null.</summary>
    public Vantor.Sys.Building.Data.BuildingData? GetGuildBuilding(int guild, int building) => null;

    /// <summary>The same as it stands on the map.</summary>
    public Transform? GetGuildBuildingView(int guild, int building) => null;

    /// <summary>Looks at the territory of the player's guild, if he has one.</summary>
    public void LocateOwnGuild()
    {
    }
}
