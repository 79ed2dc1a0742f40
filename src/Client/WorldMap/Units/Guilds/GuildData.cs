namespace Vantor.Game.WorldMap;

/// <summary>The territory of a guild.</summary>
public sealed class GuildData : UnitData
{
    public override EUnitType uType => EUnitType.Guild;

    public string name { get; set; } = "";

    public string shortName { get; set; } = "";

    /// <summary>By the server's number.</summary>
    public Dictionary<int, BuildingData> buildingDatas { get; set; } = [];

    public BuildingData? GetBuildingDataByIndex(int indexId) => buildingDatas.GetValueOrDefault(indexId);

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var guild = (GuildData)source;
        name = guild.name;
        shortName = guild.shortName;
        buildingDatas = new Dictionary<int, BuildingData>(guild.buildingDatas);
    }

    /// <param name="id">What it is.</param>
    /// <param name="posX">On the guild's own grid.</param>
    /// <param name="posY">On the guild's own grid.</param>
    /// <param name="indexId">The server's number.</param>
    /// <param name="overTime">When work on it ends, in seconds of the server.</param>
    public sealed record BuildingData(int id, int level, int posX, int posY, int indexId, ulong overTime);
}
