namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>How far the player has come in a stage.</summary>
public sealed class HomeLandDefense_Barrier : SkinPart
{
    private int stageId;

    /// <summary>Rounds of a stage that the player has won.</summary>
    public static int RoundsHeld(int stage)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        return stage == player.HomeDefStage ? player.HomeDefRound : stage < player.HomeDefStage ? RoundCount(stage) : 0;
    }

    public void InitBarrierItem(int stage)
    {
        stageId = stage;
        var isReached = stage <= PlayerSys.GetInstance().GetPlayerData().HomeDefStage;
        var isHeld = isReached && RoundsHeld(stage) == RoundCount(stage);
        Controls.Get("GO_Pass").SetActive(isHeld);
        Controls.Get("GO_GoOn").SetActive(false);
        Controls.Get("GO_UnLock").SetActive(!isReached);
        Controls.Get("Text_Pass").SetActive(isReached);
        Controls.Get<Label>("Text_Level").Text = stageId.ToString();
        Controls.Get<Label>("Text_Pass").Text = $"{RoundsHeld(stage)}/{RoundCount(stage)}";
        if (isReached && !isHeld)
        {
            SetStageOpen();
        }
        Controls.Get<Image>("Image_Badge").Sprite = Theme.Current!.FindShape("badge", isReached ? "gold" : "grey");
    }

    /// <summary>It can be fought now.</summary>
    public void SetStageOpen()
    {
        Controls.Get("GO_GoOn").SetActive(true);
        Controls.Get("GO_UnLock").SetActive(false);
        Controls.Get("Text_Pass").SetActive(true);
    }

    public void SetSelectItem(bool isSelected) => Controls.Get("GO_Sel").SetActive(isSelected);

    private static int RoundCount(int stage) => SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetRoundInfoListByStageId(stage)?.Count ?? 0;
}
