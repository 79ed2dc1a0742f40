using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Player;

/// <content>
/// The part of the player's system that decides which features are open, by the player's level, stage in the expedition, and arena tier.
/// </content>
public sealed partial class PlayerSys
{
    /// <summary>Stands in the table instead of a stage or an arena tier if the feature never opens.</summary>
    private const int _never = -1;

    /// <summary>Text ids for features with a special text about the stage of the expedition that opens them.</summary>
    private static readonly Dictionary<FunctionOpenType, int> _missingStageTexts = new() { [Feature.WorldMap] = 410001, [Feature.Teams] = 410002 };

    /// <summary>Seconds until the activity pass can open, some days after the player's first login; 0 from then on.</summary>
    private static long SecondsUntilPass
    {
        get
        {
            var days = SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo((int)Feature.ActivityPass)?.RegisterDay ?? 0;
            return SysMgr.GetInstance().SecondsUntil(SysMgr.GetInstance().RegisterTime + ((long)days * SysMgr.SecondsADay));
        }
    }

    /// <summary>Whether a feature is open to the player.</summary>
    /// <param name="ShowTip">Whether to show a text if the feature is closed. No text appears if the feature only requires a level.</param>
    /// <param name="TextId">Id of the text to show; 0 for the usual one. Ignored if the feature only requires an arena tier.</param>
    public bool CheckFunctionOpened(FunctionOpenType aFunctionOpenType, bool ShowTip = false, int TextId = 0) =>
        CheckFunctionOpened(aFunctionOpenType, out _, out _, ShowTip, TextId);

    /// <summary>Whether a feature is open to the player. Also returns what opens it.</summary>
    /// <param name="UnOpenDungeon">The stage of the expedition that opens the feature; 0 for none. -1 means that the feature never opens.</param>
    /// <param name="OpenArena">The arena tier that opens the feature; 0 for none. -1 means that the feature never opens.</param>
    public bool CheckFunctionOpened(FunctionOpenType aFunctionOpenType, out int UnOpenDungeon, out int OpenArena, bool ShowTip, int TextId)
    {
        UnOpenDungeon = 0;
        OpenArena = 0;
        if (SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(aFunctionOpenType) is not { } function)
        {
            Toast($"功能ID不存在:{(int)aFunctionOpenType}"); // "There is no feature with this id"
            Log.Error($"The feature {aFunctionOpenType} ({(int)aFunctionOpenType}) has no row in content/data/scheme/Account.json.");
            return false;
        }
        UnOpenDungeon = function.OpenDungeon;
        OpenArena = function.OpenArena;
        if (MeetsRequirements(function))
        {
            return aFunctionOpenType != Feature.ActivityPass || SecondsUntilPass == 0;
        }
        if (ShowTip)
        {
            ShowWhatIsMissing(function, TextId);
        }
        return false;
    }

    /// <summary>Whether a feature is open. If not, tells the player what is missing.</summary>
    public bool CheckFunctionOrExplain(FunctionOpenType aFunctionOpenType)
    {
        var isOpen = CheckFunctionOpened(aFunctionOpenType);
        if (!isOpen)
        {
            Toast(DescribeMissing(aFunctionOpenType));
        }
        return isOpen;
    }

    /// <summary>Returns the text that tells the player why a feature is closed.</summary>
    public string DescribeMissing(FunctionOpenType aFunctionOpenType)
    {
        if (SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(aFunctionOpenType) is not { } function)
        {
            return "";
        }
        return aFunctionOpenType == Feature.ActivityPass && MeetsRequirements(function)
            ? Text(SharedTexts.EventStartsIn, UITools.GetInstance().FormateTime2(SecondsUntilPass, isRetainTopTwo: true)) // such as "1d2h", or "5m10s" for less than an hour
            : DescribeMissing(function, _missingStageTexts.GetValueOrDefault(aFunctionOpenType));
    }

    /// <summary>Whether the player has the level, the stage and the arena tier that a feature requires.</summary>
    private bool MeetsRequirements(FunctionInfo function)
    {
        static int GetArenaTier() => ArenaSys.GetInstance().GetClassId() + 1; // the table counts tiers from 1
        return FeatureGate.IsOpen(function, (int)_PlayerData.Level, KingExpeditionSys.GetInstance().GetCurStage(), GetArenaTier);
    }

    /// <summary>Shows the player what is missing. Shows nothing if the feature only requires a level.</summary>
    private static void ShowWhatIsMissing(FunctionInfo function, int TextId)
    {
        if (function.OpenDungeon == _never || function.OpenArena == _never)
        {
            Toast(TextId > 0 ? TextId : SharedTexts.ComingSoon);
        }
        else if (function.OpenDungeon > 0 || function.OpenArena > 0)
        {
            Toast(DescribeMissing(function, TextId));
        }
    }

    /// <summary>
    /// Returns the text that says what is missing. A required stage or arena tier is named instead of the level, because playing for it raises the
    /// level as well.
    /// </summary>
    private static string DescribeMissing(FunctionInfo function, int TextId)
    {
        return function switch
        {
            { OpenDungeon: _never } or { OpenArena: _never } => Text(SharedTexts.ComingSoon),
            { OpenDungeon: > 0 } => Text(TextId > 0 ? TextId : SharedTexts.AfterStage, KingExpeditionSys.StageName(function.OpenDungeon)),
            { OpenArena: > 0 } => Text(SharedTexts.AfterArenaTier, function.OpenArena.ToString()),
            _ => Text(SharedTexts.UnlocksAtLevel, function.Level.ToString()),
        };
    }
}
