namespace Vantor.Game.WorldMap;

/// <summary>The data of a building in a guild's territory. The component is on the building's object, where taps find it.</summary>
public sealed class GuildBuildingView : Component
{
    private static readonly PropertyId _campSide = "_CampSide";

    public ulong guildId { get; private set; }

    /// <summary>The kind of building.</summary>
    public int buildingId { get; private set; }

    public int level { get; private set; }

    /// <summary>Column on the guild's own grid.</summary>
    public int posX { get; private set; }

    /// <summary>Row on the guild's own grid.</summary>
    public int posY { get; private set; }

    /// <summary>Id of this building in the territory, assigned by the server.</summary>
    public int indexId { get; private set; }

    /// <summary>When the current work on the building ends, in seconds of the server clock; 0 for none.</summary>
    public ulong overTime { get; private set; }

    public void Fill(ulong guild, GuildData.BuildingData building)
    {
        guildId = guild;
        (buildingId, level, posX, posY, indexId, overTime) = (building.id, building.level, building.posX, building.posY, building.indexId, building.overTime);
    }

    /// <summary>Tells the materials who owns the building: 1 for the player's guild, 2 for others. No shader uses this yet.</summary>
    public void SetCampIndex(int index)
    {
        var values = new PropertyBlock();
        foreach (var renderer in Owner.GetComponentsInChildren<MeshRenderer>())
        {
            renderer.GetPropertyBlock(values);
            values.SetFloat(_campSide, index);
            renderer.SetPropertyBlock(values);
        }
    }
}
