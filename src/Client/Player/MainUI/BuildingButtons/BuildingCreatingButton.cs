using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>The buttons that confirm or cancel the placing of a new building.</summary>
public class BuildingCreatingButton : SkinPart, IBuildingButton
{
    /// <summary>Whether the building fits where it is.</summary>
    private bool _fits;

    /// <param name="data">Not used.</param>
    /// <param name="index"><see cref="BuildingButtonMgr.NoRoom"/> if the building doesn't fit where it is.</param>
    public void ShowBuildingButton(BuildingData? data, int index)
    {
        _fits = index != BuildingButtonMgr.NoRoom;
        SetButtonGray(!_fits);
    }

    private void SetButtonGray(bool isOkGray)
    {
        foreach (var image in Controls.Get("Btn_OK").GetComponentsInChildren<Image>())
        {
            image.SetGrey(isOkGray);
        }
    }

    public void CloseBuildingButton() => Destroy(Owner);

    public void SetPosition(Vector2 position) => Transform.LocalPosition = new Vector3(position, 0);

    public void SetVisible(bool isVisible) => Owner.SetActive(isVisible);

    /// <summary>Does nothing, because these buttons show no data of the building.</summary>
    public void ResetInfo()
    {
    }

    /// <summary>Does nothing, because these buttons never ask to be closed.</summary>
    public void AddCloseEvent(Action callback)
    {
    }

    /// <summary>Places the building (true) or cancels (false).</summary>
    protected virtual void Confirm(bool create) => SelfSceneController.GetInstance().ConfirmBuilding(create);

    protected override void Created()
    {
        Controls.OnClick("Btn_Cancel", () => Confirm(create: false));
        Controls.OnClick("Btn_OK", OnBtn_Ok_Click);
    }

    protected virtual void OnBtn_Ok_Click()
    {
        if (_fits)
        {
            Confirm(create: true);
            return;
        }
        Toast(SharedTexts.NoRoom);
    }
}
