using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Player;

/// <summary>The features of the game open one after another: by the lord's level, the expedition and the arena.</summary>
public sealed partial class PlayerSys
{
    private const int _never = -1;

    /// <summary>What some features say when the expedition has to open them.</summary>
    private static readonly Dictionary<FunctionOpenType, int> _afterStage = new() { [FunctionOpenType.大地图] = 410001, [FunctionOpenType.组队] = 410002 };

    /// <param name="ShowTip">Tells the player what is still missing.</param>
    /// <param name="TextId">Told instead of the usual text when the feature is closed for good, or by the expedition.</param>
    public bool CheckFunctionOpened(FunctionOpenType aFunctionOpenType, bool ShowTip = false, int TextId = 0) =>
        CheckFunctionOpened(aFunctionOpenType, out _, out _, ShowTip, TextId);

    /// <param name="UnOpenDungeon">The expedition's stage that opens the feature: 0 for none, -1 for never.</param>
    /// <param name="OpenArena">The same for the arena's class.</param>
    public bool CheckFunctionOpened(FunctionOpenType aFunctionOpenType, out int UnOpenDungeon, out int OpenArena, bool ShowTip, int TextId)
    {
        UnOpenDungeon = 0;
        OpenArena = 0;
        if (SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(aFunctionOpenType) is not { } function)
        {
            Toast($"功能ID不存在:{(int)aFunctionOpenType}");
            return false;
        }
        UnOpenDungeon = function.OpenDungeon;
        OpenArena = function.OpenArena;
        if (FeatureGate.IsOpen(function, (int)_PlayerData.Level, KingExpeditionSys.GetInstance().GetCurStage(), static () => ArenaSys.GetInstance().GetClassId() + 1))
        {
            return aFunctionOpenType != FunctionOpenType.活跃度犒赏令 || IsOldEnoughForPass();
        }
        if (ShowTip)
        {
            TellWhatIsMissing(function, TextId);
        }
        return false;
    }

    /// <summary>For buttons that are there before their feature opens: whatever is missing, the level as well, is told.</summary>
    public bool AskForFunction(FunctionOpenType aFunctionOpenType)
    {
        var isOpen = CheckFunctionOpened(aFunctionOpenType);
        if (!isOpen)
        {
            Toast(WhatIsMissing(aFunctionOpenType));
        }
        return isOpen;
    }

    /// <summary>Why a feature is closed, as the player is told it.</summary>
    public string WhatIsMissing(FunctionOpenType aFunctionOpenType) =>
        SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(aFunctionOpenType) is { } function ? WhatIsMissing(function, _afterStage.GetValueOrDefault(aFunctionOpenType)) : "";

    /// <summary>The pass for activity is for players who have been here for some days.</summary>
    private static bool IsOldEnoughForPass()
    {
        var days = SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo((int)FunctionOpenType.活跃度犒赏令)?.RegisterDay ?? 0;
        return SysMgr.Now - SysMgr.GetInstance().RegisterTime >= (long)days * SysMgr.SecondsADay;
    }

    /// <summary>Nothing, if it is the level alone: most buttons aren't there before.</summary>
    private static void TellWhatIsMissing(FunctionInfo function, int TextId)
    {
        if (function.OpenDungeon == _never || function.OpenArena == _never)
        {
            Toast(TextId > 0 ? TextId : SharedTexts.ComingSoon);
        }
        else if (function.OpenDungeon > 0 || function.OpenArena > 0)
        {
            Toast(WhatIsMissing(function, TextId));
        }
    }

    /// <summary>A stage or an arena class lies on the way to the level as well, so it is told first.</summary>
    private static string WhatIsMissing(FunctionInfo function, int TextId)
    {
        const int fromLevel = 21;
        return function switch
        {
            { OpenDungeon: _never } or { OpenArena: _never } => Text(SharedTexts.ComingSoon),
            { OpenDungeon: > 0 } => Text(TextId > 0 ? TextId : SharedTexts.AfterStage, KingExpeditionSys.NameOf(function.OpenDungeon)),
            { OpenArena: > 0 } => Text(SharedTexts.AfterArenaTier, function.OpenArena.ToString()),
            _ => Text(fromLevel, function.Level.ToString()),
        };
    }
}
