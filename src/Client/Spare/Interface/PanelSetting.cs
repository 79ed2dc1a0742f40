namespace Vantor.UI.Compents;

/// <summary>Sets the titles of panels.</summary>
public sealed class PanelSetting : Sys_Singleton<PanelSetting>
{
    /// <summary>Sets the title of a panel.</summary>
    public void InitPanel(SceneObject panel, int TitleTextId) =>
        panel.GetComponentInParent<ControlIndex>()!.Get<Label>("Text_Title").Text = Text(TitleTextId);
}
