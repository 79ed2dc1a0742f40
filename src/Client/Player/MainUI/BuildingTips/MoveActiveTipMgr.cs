namespace Vantor.UI.Main.BuildingTips;

/// <summary>Shows over a building that the player is about to take it up.</summary>
/// <param name="parent">The tip appears here.</param>
public sealed class MoveActiveTipMgr(Transform parent, ISceneController scene)
{
    private MoveActiveTip? _MoveActiveTip;

    /// <param name="result">0 while a finger rests on the building that it will lift.</param>
    public void On_SMT_MobileProgress(int result, int building)
    {
        HideMoveActiveTip();
        if (result == 0)
        {
            ShowMoveActiveTip(building);
        }
    }

    public void ShowMoveActiveTip(int building)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Main.BuildingButton.Prefab.MoveActiveTip_prefab;
        _MoveActiveTip = ResourcesManager.Instance.Instantiate(skin, parent, false)!.AddComponent<MoveActiveTip>();
        _MoveActiveTip.Show(scene.GetVerticesUI(building));
    }

    public void HideMoveActiveTip()
    {
        if (_MoveActiveTip != null)
        {
            EngineObject.Destroy(_MoveActiveTip.Owner);
        }
    }
}
