namespace Vantor.UI.Compents;

public sealed class PanelSetting : Sys_Singleton<PanelSetting>
{
    /// <summary>Sets the title of a window.</summary>
    public void InitPanel(SceneObject panel, int TitleTextId) =>
        panel.GetComponentInParent<ControlIndex>()!.Get<Label>("Text_Title").Text = Text(TitleTextId);
}
