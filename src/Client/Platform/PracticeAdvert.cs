namespace Vantor.Sys;

/// <summary>Nobody sends adverts here: the player has the reward without one, and is told so.</summary>
internal static class PracticeAdvert
{
    public static void Show(Action watched)
    {
        const int noAdverts = 697003;
        MessagePanelMgr.GetInstance().Ask(Text(noAdverts), watched);
    }
}
