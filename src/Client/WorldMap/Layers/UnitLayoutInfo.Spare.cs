namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UnitLayoutInfo
{
    /// <summary>Who of one kind stands where.</summary>
    public Dictionary<Vector2Int, HashSet<ulong>> GetDict(EUnitType type) =>
        Data.GetUnitDatas(type).GroupBy(static unit => unit.cellPos, static unit => unit.id).ToDictionary(static cell => cell.Key, static cell => cell.ToHashSet());
}
