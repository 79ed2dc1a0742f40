namespace Vantor.UI.Main.BuildingButton;

/// <summary>The same on the guild's territory.</summary>
public sealed class BuildingCreatingButton_Guild : BuildingCreatingButton
{
    protected override void Confirm(bool create) => GuildBuildingSceneController.GetInstance().ConfirmBuilding(create);
}
