using BattleServerMsg;
using Google.Protobuf;
using Vantor.Sys.KingExpedition;

namespace Vantor.Battle.Kinds;

/// <summary>An attack on an enemy's island in the expedition.</summary>
internal static class Stage
{
    private const int _victory = 1;

    public static readonly BattleKind Kind = new(E_CombatType.Dungeon)
    {
        Request = RequestDungeon, // only used in tests: the expedition sends its own request
        Title = 300121, // "Expedition"
        HidesTime = true,
        AttackerSkipsStartButton = true,
        ChoosesSide = true, // the player chooses the side from which to attack
        HidesOpponentPowerInBattle = true,
        KeepsPanels = true, // the open panels are shown again after the battle
        IsCentred = true, // the attacked island is in the middle of the battlefield
        IsExpedition = true,
        HasSpeech = true, // heroes and monsters speak during the battle
        RaisesExpeditionIncome = true,
        MustPlayerStay = static () => KingExpeditionSys.GetInstance().GetCurStage() == 0, // players can't leave the battle for the first stage
        ResultShown = TellTutorialAndExpedition,
        ResultClosed = OfferNewcomerRanking,
    };

    /// <summary>Creates the request to attack an enemy from the table of dungeons. Returns null if the id isn't valid.</summary>
    /// <param name="dungeons">The first entry is the id of the dungeon.</param>
    public static IMessage? RequestDungeon(int[] dungeons) =>
        dungeons.FirstOrDefault() is > 0 and var dungeon ? new MSG_REQUEST_DUPLICATE_BATTLE { DuplicateId = dungeon } : null;

    /// <summary>Asks the player to join the newcomer ranking, after a victory in the stage that unlocks it.</summary>
    private static void OfferNewcomerRanking(BattleMessageEnum.BattleEnd end)
    {
        PlayerSys.GetInstance().CheckFunctionOpened(Feature.NewcomerRanking, out var unlockStage, out _, ShowTip: false, TextId: 0);
        if (end is { ePattern: E_Pattern.Battle, result: _victory } && // not for a replay
            KingExpeditionSys.GetInstance() is { IsJoinNoob: false, IsNoobOpen: 1 } expedition && expedition.GetCurStage() == unlockStage)
        {
            Post(SysMessageTypes.SMT_KingExpedtion_NoobOpen);
        }
    }

    /// <summary>Sends the result to the tutorial. After a victory, makes the expedition show whether the rank has improved.</summary>
    private static void TellTutorialAndExpedition(BattleMessageEnum.BattleEnd end)
    {
        if (end.ePattern == E_Pattern.Battle) // not for a replay
        {
            KingExpeditionSys.GetInstance().ShowRankChange |= end.result == _victory;
            Post(SysMessageTypes.SMT_Battle_ShowBattleResult, end.result, end.result); // as the result and as the payload
        }
    }
}
