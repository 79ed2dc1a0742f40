namespace Vantor.UI.Main.BuildingButton;

/// <summary>The same on the guild's territory.</summary>
public sealed class BuildingCreatingButton_Guild : BuildingCreatingButton
{
    protected override void Confirm(bool create) => GuildBuildingSceneController.GetInstance().ConfirmBuilding(create);

    /// <summary>The server says whether the building fits there.</summary>
    protected override void OnBtn_Ok_Click() => Confirm(true);
}
