namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>A stage in the list of the Homeland Defence.</summary>
public sealed class HomeLandDefense_BarrierItem2 : SkinPart, ISelectableItem
{
    /// <summary>The picture of the stage. In names, a stage is called a barrier.</summary>
    private HomeLandDefense_Barrier homeLandDefenseBarrier = null!;
    private int stageId;

    /// <summary>Raised when the player selects the stage; the argument is its id.</summary>
    public event Action<int>? BarrierItemClickEvent;

    /// <param name="index">Index in the list, from 0.</param>
    public void CreateBarrierItem(int index)
    {
        stageId = index + 1;
        homeLandDefenseBarrier.InitBarrierItem(stageId);
        // HomeDefStage is 0 until the server has sent it.
        if (index == 0 && PlayerSys.GetInstance().GetPlayerData().HomeDefStage == 0)
        {
            homeLandDefenseBarrier.SetStageOpen();
        }
    }

    public void SetSelected(bool isSelected) => homeLandDefenseBarrier.SetSelectItem(isSelected);

    public int GetItemId() => stageId;

    protected override void Created()
    {
        homeLandDefenseBarrier = Controls.Get("GO_BarrierItemParent").Transform.Child(0).Owner.AddComponent<HomeLandDefense_Barrier>();
        GetComponent<Button>()!.Clicked.Add(OnButtonItemClick);
    }

    private void OnButtonItemClick()
    {
        if (stageId <= PlayerSys.GetInstance().GetPlayerData().HomeDefStage)
        {
            BarrierItemClickEvent?.Invoke(stageId);
        }
    }
}
