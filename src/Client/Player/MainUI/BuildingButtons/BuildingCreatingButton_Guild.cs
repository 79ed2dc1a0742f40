namespace Vantor.UI.Main.BuildingButton;

/// <summary>The buttons that confirm or cancel the placing of a new building on the guild's territory.</summary>
public sealed class BuildingCreatingButton_Guild : BuildingCreatingButton
{
    protected override void Confirm(bool create) => GuildBuildingSceneController.GetInstance().ConfirmBuilding(create);

    /// <summary>Confirms the position without a check, because the server decides whether the building fits.</summary>
    protected override void OnBtn_Ok_Click() => Confirm(create: true);
}
