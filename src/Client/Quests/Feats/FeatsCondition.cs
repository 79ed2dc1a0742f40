using Vantor.Sys.Building;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Quest;

/// <summary>A condition for reaching a grade of feats, such as "Captain 3".</summary>
/// <param name="Have">The player's current value.</param>
/// <param name="Need">The required value; 0 if the grade doesn't have this condition.</param>
/// <param name="Slash">The separator between both values while the condition isn't met.</param>
public readonly record struct FeatsCondition(string Name, long Have, long Need, string Slash = "/")
{
    private const int _reachPowerText = 92213;
    private const int _clearStageText = 92214;
    private const int _reachLevelText = 92218;

    /// <summary>Whether the grade has this condition.</summary>
    public bool IsNeeded => Need > 0;

    public bool IsMet => Have >= Need;

    /// <summary>The progress from 0 to 1.</summary>
    public float Progress => IsMet ? 1 : (float)Have / Need;

    /// <summary>The progress as text, such as "12/30".</summary>
    public string Value => IsMet ? $"{Need}/{Need}" : $"{Have}{Slash}{Need}";

    /// <summary>Returns a grade's conditions: stage of the expedition, player level, core level and power, in this order.</summary>
    public static FeatsCondition[] Of(FeatsInfo grade)
    {
        // In the table, DungeonXp is the id of the stage to win.
        var player = PlayerSys.GetInstance().GetPlayerData();
        return
        [
            new(
                Text(_clearStageText, KingExpeditionSys.StageName(grade.DungeonXp)),
                KingExpeditionSys.GetInstance().GetCurStage() >= grade.DungeonXp ? 1 : 0, grade.DungeonXp > 0 ? 1 : 0), // 0/1 before the stage is won, then 1/1
            new(Text(_reachLevelText, grade.LvXp.ToString()), player.Level, grade.LvXp, Slash: "/ "),
            new(Text(SharedTexts.CoreLevel, grade.BuildingXp.ToString()), BuildingSys.GetInstance().CoreLevel + 1, grade.BuildingXp), // CoreLevel counts from 0
            new(Text(_reachPowerText, grade.Pow.ToString()), (long)(player.PowerData?.Power ?? 0), grade.Pow),
        ];
    }
}
