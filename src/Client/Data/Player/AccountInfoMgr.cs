namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the player's levels: what each level allows, and which features it unlocks.</summary>
public sealed partial class AccountInfoMgr
{
    public AccountInfoList _AccountInfoList = SchemeTable.Read<AccountInfoList>();

    /// <summary>Returns what a player level requires and allows, or null.</summary>
    public AccountInfo? GetAccountInfo(int AccountLv) => _AccountInfoList._List.GetValueOrDefault((short)AccountLv);

    /// <summary>Returns the player level that the core's next upgrade requires; <see cref="int.MaxValue"/> if no player level allows it.</summary>
    /// <param name="Level">Level of the core, counted from 0.</param>
    public int GetBuildingUpgradeAccountLevel(int Level) => LowestLevel(info => info.BuildLimit > Level + 1); // BuildLimit counts levels from 1

    /// <summary>Returns the player level that a hero's next level requires; <see cref="int.MaxValue"/> if no player level allows it.</summary>
    /// <param name="Level">The hero's current level.</param>
    public int GetHeroUpgradeAccountLevel(int Level) => LowestLevel(info => info.HeroLimit > Level);

    /// <summary>Returns what the player needs for a feature to open, with its texts; null for an unknown feature.</summary>
    public FunctionInfo? GetFunctionInfo(FunctionOpenType aType) => _AccountInfoList.FunctionInfoList.GetValueOrDefault((short)aType);

    /// <summary>Returns the number of the text with a feature's name; 0 for none.</summary>
    public int GetGetFunctionName(FunctionOpenType aType) => GetFunctionInfo(aType)?.NameId ?? 0;

    /// <summary>Returns the features that require this player level. They can have further requirements.</summary>
    public IEnumerable<FunctionOpenType> GetFunctionsOfLevel(int level) =>
        _AccountInfoList.FunctionInfoList.Where(function => function.Value.Level == level).Select(static function => (FunctionOpenType)function.Key);

    private int LowestLevel(Func<AccountInfo, bool> isEnough) =>
        _AccountInfoList._List.Where(level => isEnough(level.Value)).Select(level => (int)level.Key).DefaultIfEmpty(int.MaxValue).Min();
}
