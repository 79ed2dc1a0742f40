namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>The picture of a stage of the Homeland Defence, with the number of rounds that the player has won.</summary>
public sealed class HomeLandDefense_Barrier : SkinPart
{
    // Marks on the picture. Their names in the skin are misleading.
    private const string _currentMark = "GO_Sel";
    private const string _selectedMark = "GO_GoOn";
    private const string _lockedMark = "GO_UnLock";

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

    /// <summary>Shows a stage. The list then calls <see cref="SetSelectItem"/>, which decides whether the stage is marked as selected.</summary>
    public void InitBarrierItem(int stage)
    {
        stageId = stage;
        var current = PlayerSys.GetInstance().GetPlayerData().HomeDefStage;
        var isReached = stage <= current;
        Controls.Get(_currentMark).SetActive(stage == current);
        Controls.Get("GO_Pass").SetActive(isReached);
        Controls.Get(_selectedMark).SetActive(stage == current && current != SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetTotalStageCount());
        Controls.Get(_lockedMark).SetActive(!isReached);
        Controls.Get("Text_Round").SetActive(isReached);
        Controls.Get("Text_Pass").SetActive(isReached);
        Controls.Get("Image_Held").SetActive(isReached && CountWonRounds(stage) == RoundCount(stage));
        Controls.Get<Label>("Text_Level").Text = stageId.ToString();
        Controls.Get<Label>("Text_Pass").Text = $"{CountWonRounds(stage)}/{RoundCount(stage)}";
    }

    /// <summary>Shows the first stage as open, until the server has sent which stage the player has reached.</summary>
    public void SetStageOpen()
    {
        Controls.Get(_selectedMark).SetActive(true);
        Controls.Get(_lockedMark).SetActive(false);
        Controls.Get("Text_Pass").SetActive(true);
        Controls.Get<Label>("Text_Pass").Text = $"0/{RoundCount(stageId)}";
    }

    /// <summary>Shows whether the stage is selected.</summary>
    public void SetSelectItem(bool isSelected) => Controls.Get(_selectedMark).SetActive(isSelected);

    private static int RoundCount(int stage) => SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetRoundInfoListByStageId(stage)?.Count ?? 0;
}
