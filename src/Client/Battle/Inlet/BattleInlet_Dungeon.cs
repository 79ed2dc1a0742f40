using RankMsg;
using Vantor.Sys.KingExpedition;
using Vantor.UI.KingExp;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The expedition's page in the panel for choosing a battle. Players hardly ever see this page, because its entry is hidden.</summary>
public sealed class BattleInlet_Dungeon : BattleInletPage
{
    private BoxGlow _boxGlow = null!;

    public override FunctionOpenType Function => Feature.Expedition;

    private static KingExpeditionSys Expedition => KingExpeditionSys.GetInstance();

    private static bool isKingExpCompleteAll => Expedition.GetChallengeStage() == null;

    public override void Show()
    {
        const int enterText = 400005;
        Panel.SetEnterButton(enterText);
        ShowKingExpView();
    }

    public override void Enter()
    {
        if (isKingExpCompleteAll)
        {
            Toast(SharedTexts.AllStagesCleared);
            return;
        }
        KingExpeditionSys.Enter();
    }

    protected override void Created()
    {
        _boxGlow = new BoxGlow(Controls.Get("Image_Box"));
        Controls.Get<Image>("Image_Box").Sprite = UIResourcesMgr.GetInstance().GetBoxIcon(box: 1, isOpen: false);
        Controls.OnClick("Button_Reward", () => KingExpPanel.OpenBox(_boxGlow));
        Controls.OnClick("Button_FastReward", KingExpPanel.OpenQuickReward);
        // The red dot means that a quick reward is free.
        Controls.ShowWhile("GO_RedPoint", static () => Expedition.GetKingExpeditionData()?.DailyFreeNum > 0);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, ShowKingExpView);
        this.Hear<MSG_RESP_RANK_GROUP_LOAD>(SysMessageTypes.SMT_RankList_GroupList, ShowRank);
        Expedition.RequestKingExpeditionReward(receive: false); // asks what the heroes have collected, without claiming it
    }

    private void ShowKingExpView()
    {
        var hasBegun = Expedition.GetCurStage() > 0;
        var maxSeconds = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime ?? 0;
        Controls.Get<Label>("Text_Pro").Text = $"{Text(SharedTexts.Stage)}{Colon}{KingExpeditionSys.StageName(Expedition.GetChallengeStage()?.StageId ?? Expedition.GetCurStage())}";
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(PlayerSys.GetInstance().GetPlayerData().FaceId);
        Controls.Get("GO_HangUp").SetActive(hasBegun);
        Controls.Get("Text_HangUpTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(Expedition.GetCollectedSeconds(), CountDown: false, isLimit: true, limitTime: maxSeconds);
        Controls.Get<Label>("Text_LimitTime").Text = UITools.GetInstance().FormateTime2(maxSeconds, isRetainTopTwo: true); // such as "1d2h", or "5m10s" for less than an hour
        Controls.Get("GO_Full").SetActive(Expedition.HasFullBox());
        Controls.Get("Button_FastReward").SetActive(hasBegun && PlayerSys.GetInstance().CheckFunctionOpened(Function));
        _boxGlow.Show(Expedition.HasFullBox());
    }

    private void ShowRank(MSG_RESP_RANK_GROUP_LOAD ranking)
    {
        Controls.Get<Label>("Text_Rank").Text = $"{Text(SharedTexts.Rank)}{Colon}{(ranking.OwnRank == null ? 0 : ranking.OwnRank.Rank + 1)}";
    }
}
