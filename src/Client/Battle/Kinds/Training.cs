using DuplicateMsg;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.Battle.Kinds;

/// <summary>One of the battles that train newcomers before their first raid.</summary>
internal static class Training
{
    public static readonly BattleKind Kind = new(E_CombatType.NoviceDungeon)
    {
        Request = static _ => new MSG_REQUEST_NOVICE_DUPLICATE(),
        Title = 306717, // "Training"
        CanLeaveBeforeStart = false,
        OpponentFace = FindTrainer,
        ShowsInitialPower = true, // the player's own power at the start of the battle
        HidesOpponentPowerInBattle = true,
        HasSpeech = true, // heroes and monsters speak during the battle
        ResultShown = TellTutorial,
        OpenPreviousScreen = SkyArenaViewPanel.ReturnFromTraining,
    };

    /// <summary>Tells the tutorial that a training, or the first battle of a new player, is over. No part of the tutorial uses this yet.</summary>
    public static void TellTutorial(BattleMessageEnum.BattleEnd end) =>
        Post(SysMessageTypes.SMT_KingExpedtion_Result3, end.result, end.CheckPointID); // CheckPointID is the training's number; 0 for the first battle

    /// <summary>Returns the id of the hero who plays the trainer.</summary>
    private static int FindTrainer()
    {
        int[] trainers = [1403, 1301];
        var training = KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex ?? 0;
        return trainers[Math.Clamp(training, 0, trainers.Length - 1)];
    }
}
