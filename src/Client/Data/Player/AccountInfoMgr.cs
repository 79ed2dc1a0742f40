namespace Vantor.Data.Scheme.Mgr;

/// <summary>The player's levels: what each allows, and which functions of the game it opens.</summary>
public sealed partial class AccountInfoMgr
{
    public AccountInfoList _AccountInfoList = SchemeTable.Read<AccountInfoList>();

    public AccountInfo? GetAccountInfo(int AccountLv) => _AccountInfoList._List.GetValueOrDefault((short)AccountLv);

    /// <summary>The player's lowest level at which a building can rise above this level; the highest number if there is none.</summary>
    public int GetBuildingUpgradeAccountLevel(int Level) => LowestLevel(info => info.BuildLimit > Level + 1);

    /// <summary>The player's lowest level at which a hero can rise above this level; the highest number if there is none.</summary>
    public int GetHeroUpgradeAccountLevel(int Level) => LowestLevel(info => info.HeroLimit > Level);

    public FunctionInfo? GetFunctionInfo(FunctionOpenType aType) => _AccountInfoList.FunctionInfoList.GetValueOrDefault((short)aType);

    /// <summary>The text with a function's name, or 0.</summary>
    public int GetGetFunctionName(FunctionOpenType aType) => GetFunctionInfo(aType)?.NameId ?? 0;

    /// <summary>What needs this level, and perhaps more than that.</summary>
    public IEnumerable<FunctionOpenType> GetFunctionsOfLevel(int level) =>
        _AccountInfoList.FunctionInfoList.Where(function => function.Value.Level == level).Select(static function => (FunctionOpenType)function.Key);

    /// <summary>What higher levels open.</summary>
    public List<FunctionNotice> GetFunctionNoticeList(int AccountLv) => _AccountInfoList.FunctionNoticeList.FindAll(notice => notice.level > AccountLv);

    private int LowestLevel(Func<AccountInfo, bool> isEnough) =>
        _AccountInfoList._List.Where(level => isEnough(level.Value)).Select(level => (int)level.Key).DefaultIfEmpty(int.MaxValue).Min();
}
