namespace Vantor.Game.WorldMap;

/// <summary>The record of a guild's territory.</summary>
public sealed class GuildData : UnitData
{
    public override EUnitType uType => EUnitType.Guild;

    public string name { get; set; } = "";

    public string shortName { get; set; } = "";

    /// <summary>The buildings, by their ids.</summary>
    public Dictionary<int, BuildingData> buildingDatas { get; set; } = [];

    /// <summary>Returns the building with this <see cref="BuildingData.indexId"/>; null if there is none.</summary>
    public BuildingData? GetBuildingDataByIndex(int indexId) => buildingDatas.GetValueOrDefault(indexId);

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var guild = (GuildData)source;
        name = guild.name;
        shortName = guild.shortName;
        buildingDatas = new Dictionary<int, BuildingData>(guild.buildingDatas);
    }

    /// <summary>A building of the guild's territory.</summary>
    /// <param name="id">The kind of building.</param>
    /// <param name="posX">Column on the guild's own grid.</param>
    /// <param name="posY">Row on the guild's own grid.</param>
    /// <param name="indexId">Id of this building in the territory, assigned by the server.</param>
    /// <param name="overTime">When the current work on the building ends, in seconds of the server clock; 0 for none.</param>
    public sealed record BuildingData(int id, int level, int posX, int posY, int indexId, ulong overTime);
}
