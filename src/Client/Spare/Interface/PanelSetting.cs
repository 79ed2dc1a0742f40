namespace Vantor.UI.Compents;

public sealed class PanelSetting : Sys_Singleton<PanelSetting>
{
    /// <summary>Gives a window its title.</summary>
    public void InitPanel(SceneObject panel, int TitleTextId) =>
        panel.GetComponentInParent<ControlIndex>()!.Get<Label>("Text_Title").Text = Text(TitleTextId);
}
