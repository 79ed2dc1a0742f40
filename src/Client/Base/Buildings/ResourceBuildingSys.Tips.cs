namespace Vantor.Sys.Building;

/// <content>
/// The part for the tips over buildings that produce a resource. A click on a tip collects the resource from all its producers, and hides their tips
/// until the resource can be collected again.
/// </content>
public sealed partial class ResourceBuildingSys
{
    private const int _secondsBetweenUpdates = 10;

    /// <summary>Seconds until all tips are updated again. Despite its name, nothing is sent then.</summary>
    private int SendTimeOut = _secondsBetweenUpdates;

    /// <summary>Shows the tips after the buildings have been placed anew.</summary>
    public void ReportBuildingStoreInfo()
    {
        UpdateTipsSoon();
        ReportBuildingStoreInfo(ResourceType.RT_Gold, 1);
        ReportBuildingStoreInfo(ResourceType.RT_Crystal, 1);
    }

    /// <summary>Shows or hides the tips over all producers of a resource.</summary>
    /// <param name="Reslut">1 to show the tips, except over producers whose <see cref="BuildingStoreInfo.CurValue"/> is below 1 percent; 0 to hide all.</param>
    public void ReportBuildingStoreInfo(ResourceType ResType, int Reslut)
    {
        foreach (var (id, producer) in BuildingStoreInfoDic)
        {
            if (producer.ResType == ResType)
            {
                // Below 1 percent, the status is 0, which hides the tip.
                var status = Reslut == 1 ? (int)GetResourcePercentage(producer.CurValue, producer.MaxValue) : Reslut;
                SetResourceBuildingStatus(id, ResType, status);
            }
        }
    }

    /// <summary>Shows or hides the tip over a producer.</summary>
    /// <param name="Status">0 hides the tip until the resource can be collected again; any other number shows it.</param>
    public void SetResourceBuildingStatus(int IndexId, ResourceType ResType, int Status) =>
        SelfSceneController.GetInstance().SetResourceBuildingStatus(IndexId, (int)ResType, Status);

    /// <summary>Lets the tips be updated within a second.</summary>
    private void UpdateTipsSoon() => SendTimeOut = 0;

    /// <summary>Every ten seconds, shows the tips over all producers whose resource hasn't just been collected.</summary>
    private void OnTimerEvent(float seconds)
    {
        if (!ReceiveRoleInfo)
        {
            return;
        }
        SendTimeOut--;
        if (SendTimeOut > 0)
        {
            return;
        }
        // 0 lets the tips appear within a second after the return to the island.
        SendTimeOut = SceneController.CurView == E_ViewStatus.HOME ? _secondsBetweenUpdates : 0;
        foreach (var (id, producer) in BuildingStoreInfoDic)
        {
            if (CheckCanCollect(id) != _tooEarly)
            {
                SetResourceBuildingStatus(id, producer.ResType, 1);
            }
        }
    }
}
