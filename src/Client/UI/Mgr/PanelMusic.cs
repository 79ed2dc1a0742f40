namespace Vantor.UI.Mgr;

/// <summary>Music of its own for a screen, as events of the sound banks; it stands on the outermost object of the skin.</summary>
public sealed class PanelMusic : Component
{
    public string Start = "";

    /// <summary>Without one, the music goes on when the screen is covered or closed.</summary>
    public string End = "";

    private bool _isPlaying;

    internal static void Play(UIBase panel)
    {
        if (panel.SkinObject != null && panel.SkinObject.TryGetComponent<PanelMusic>(out var music) && !music._isPlaying)
        {
            music._isPlaying = true;
            Sounds.Post(music.Start, music.Owner);
        }
    }

    internal static void Stop(UIBase panel)
    {
        if (panel.SkinObject != null && panel.SkinObject.TryGetComponent<PanelMusic>(out var music) && music.End != "")
        {
            music._isPlaying = false;
            Sounds.Post(music.End, music.Owner);
        }
    }
}
