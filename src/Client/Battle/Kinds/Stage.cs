using BattleServerMsg;
using Google.Protobuf;
using Vantor.Sys.KingExpedition;

namespace Vantor.Battle.Kinds;

/// <summary>An enemy's base in the king's expedition.</summary>
internal static class Stage
{
    public static readonly BattleKind Kind = new(E_CombatType.Dungeon)
    {
        Request = RequestDungeon,
        Title = 300121,
        PreparationTime = 600,
        BeginsByItself = true,
        ChoosesSide = true,
        HidesPower = true,
        KeepsPanels = true,
        IsCentred = true,
        IsInWilderness = true,
        HasSpeech = true,
        RaisesIncome = true,
        HoldsPlayer = static () => KingExpeditionSys.GetInstance().GetCurStage() == 0, // stage 1-1
        Shown = Tell,
    };

    /// <param name="dungeons">One that exists.</param>
    public static IMessage? RequestDungeon(int[] dungeons) =>
        dungeons.FirstOrDefault() is > 0 and var dungeon ? new MSG_REQUEST_DUPLICATE_BATTLE { DuplicateId = dungeon } : null;

    /// <summary>The tutorial waits for it.</summary>
    private static void Tell(BattleMessageEnum.BattleEnd end)
    {
        if (end.ePattern == E_Pattern.Battle)
        {
            Post(SysMessageTypes.SMT_Battle_ShowBattleResult, end.result, end.result);
        }
    }
}
