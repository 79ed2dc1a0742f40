namespace Vantor.UI.Compents;

/// <summary>Sets up the common parts of windows.</summary>
public sealed class PanelSetting : Sys_Singleton<PanelSetting>
{
    /// <summary>Sets the title of a window.</summary>
    public void InitPanel(SceneObject panel, int TitleTextId) =>
        panel.GetComponentInParent<ControlIndex>()!.Get<Label>("Text_Title").Text = Text(TitleTextId);
}
