namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>The picture of a stage of the Homeland Defence, with the number of rounds that the player has won.</summary>
public sealed class HomeLandDefense_Barrier : SkinPart
{
    private int stageId;

    /// <summary>Returns how many rounds of a stage the player has won.</summary>
    public static int CountWonRounds(int stage)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        if (stage == player.HomeDefStage)
        {
            return player.HomeDefRound;
        }
        return stage < player.HomeDefStage ? RoundCount(stage) : 0;
    }

    /// <summary>
    /// Shows a stage. <c>GO_Sel</c> marks the player's current stage, <c>GO_UnLock</c> a locked one, and <c>GO_GoOn</c> the selected one. The list then
    /// calls <see cref="SetSelectItem"/>, which sets <c>GO_GoOn</c> again.
    /// </summary>
    public void InitBarrierItem(int stage)
    {
        stageId = stage;
        var current = PlayerSys.GetInstance().GetPlayerData().HomeDefStage;
        var isReached = stage <= current;
        Controls.Get("GO_Sel").SetActive(stage == current);
        Controls.Get("GO_Pass").SetActive(isReached);
        Controls.Get("GO_GoOn").SetActive(stage == current && current != SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetTotalStageCount());
        Controls.Get("GO_UnLock").SetActive(!isReached);
        Controls.Get("Text_Round").SetActive(isReached);
        Controls.Get("Text_Pass").SetActive(isReached);
        Controls.Get("Image_Held").SetActive(isReached && CountWonRounds(stage) == RoundCount(stage));
        Controls.Get<Label>("Text_Level").Text = stageId.ToString();
        Controls.Get<Label>("Text_Pass").Text = $"{CountWonRounds(stage)}/{RoundCount(stage)}";
    }

    /// <summary>Shows the first stage as open, until the server has sent which stage the player has reached.</summary>
    public void SetStageOpen()
    {
        Controls.Get("GO_GoOn").SetActive(true);
        Controls.Get("GO_UnLock").SetActive(false);
        Controls.Get("Text_Pass").SetActive(true);
        Controls.Get<Label>("Text_Pass").Text = $"0/{RoundCount(stageId)}";
    }

    /// <summary>Shows whether the stage is selected.</summary>
    public void SetSelectItem(bool isSelected) => Controls.Get("GO_GoOn").SetActive(isSelected);

    private static int RoundCount(int stage) => SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetRoundInfoListByStageId(stage)?.Count ?? 0;
}
