namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of players' spells for battles. The battle rules have no spells yet.</summary>
public sealed partial class MagicInfoMgr
{
    private const int _attackType = 1;

    private readonly Dictionary<int, MagicLevelInfo> MagicLevelInfoList = [];
    private readonly List<MagicInfo> AttackMagicInfoList = [];
    private readonly List<MagicInfo> DefenseMagicInfoList = [];
    private MagicInfoList _MagicInfoList = SchemeTable.CreateEmpty<MagicInfoList>();

    /// <summary>The ids (marks) of the spells that the core unlocks, by level of the core. Null until they are needed.</summary>
    private Dictionary<int, List<int>>? CoreCrystalInfluence;

    public void SetMagicInfoList(MagicInfoList table)
    {
        _MagicInfoList = table;
        MagicLevelInfoList.Clear();
        AttackMagicInfoList.Clear();
        DefenseMagicInfoList.Clear();
        CoreCrystalInfluence = null;
        foreach (var magic in table._List.Values)
        {
            foreach (var level in magic.MagicLevelInfoList.Values)
            {
                MagicLevelInfoList[level.Magicid] = level;
            }
            (magic.MagicType == _attackType ? AttackMagicInfoList : DefenseMagicInfoList).Add(magic);
        }
    }

    /// <param name="Mark">Id of the spell, the same at all its levels.</param>
    public MagicInfo? GetMagicInfo(int Mark) => _MagicInfoList._List.GetValueOrDefault(Mark);

    /// <param name="MagicId">Id of the spell at one of its levels.</param>
    public MagicLevelInfo? GetMagicLevelInfo(int MagicId) => MagicLevelInfoList.GetValueOrDefault(MagicId);
}
