namespace Vantor.Game.WorldMap;

/// <summary>A building of a territory, so that a tap finds it and knows what it is.</summary>
public sealed class GuildBuildingView : Component
{
    private static readonly PropertyId _campSide = "_CampSide";

    public ulong guildId { get; private set; }

    public int buildingId { get; private set; }

    public int level { get; private set; }

    public int posX { get; private set; }

    public int posY { get; private set; }

    public int indexId { get; private set; }

    public ulong overTime { get; private set; }

    public void Fill(ulong guild, GuildData.BuildingData building)
    {
        guildId = guild;
        (buildingId, level, posX, posY, indexId, overTime) = (building.id, building.level, building.posX, building.posY, building.indexId, building.overTime);
    }

    /// <summary>Tells materials whose building it is.</summary>
    public void SetCampIndex(int index)
    {
        var values = new PropertyBlock();
        foreach (var part in Owner.GetComponentsInChildren<MeshRenderer>())
        {
            part.GetPropertyBlock(values);
            values.SetFloat(_campSide, index);
            part.SetPropertyBlock(values);
        }
    }
}
