namespace Vantor.UI.Mgr;

/// <summary>The music of a screen, by the names of events in the sound banks. Belongs on the root of the screen's skin.</summary>
[ForContent]
public sealed class PanelMusic : Component
{
    /// <summary>The event that starts the music.</summary>
    public string Start = "";

    /// <summary>The event that ends the music. If it is empty, the music continues when the screen is covered or closed.</summary>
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
