namespace Vantor.Data.Scheme.Mgr;

/// <summary>The tables of hero equipment and of the bonuses for wearing several pieces of a suit.</summary>
public sealed class EquipmentInfoMgr
{
    /// <summary>The keys of the suits' bonuses are the suit's id times this number, plus the number of pieces.</summary>
    private const int _suitKeyFactor = 100_000;

    public EquipmentInfoList _EquipmentInfoList = SchemeTable.Read<EquipmentInfoList>();
    public SuitInfoList _SuitInfoList = SchemeTable.Read<SuitInfoList>();

    public EquipmentInfo? GetEquipmentInfo(int Id) => _EquipmentInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns the highest bonus for wearing this number of pieces of a suit; null if there is none.</summary>
    public SuitInfo? GetSuitInfo(int SuitId, int Number)
    {
        for (; Number >= 1; Number--)
        {
            if (_SuitInfoList._List.TryGetValue((SuitId * _suitKeyFactor) + Number, out var suit))
            {
                return suit;
            }
        }
        return null;
    }
}
