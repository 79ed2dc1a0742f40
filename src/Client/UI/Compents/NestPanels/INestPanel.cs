namespace Vantor.UI.Compents;

/// <summary>One of the pages inside a panel. A <see cref="NestPanel"/> manages these pages.</summary>
public interface INestPanel
{
    /// <summary>Called once, when the page has been created.</summary>
    void Init();

    /// <summary>Called when the panel closes. Destroys the page.</summary>
    void OnClose();

    void Hide();

    void Show();

    /// <summary>Tells the page which object manages it.</summary>
    void SetNestPanel(NestPanel owner);

    /// <summary>Returns the id by which the panel finds the page.</summary>
    int GetPanelId();

    void SetPanelId(int id);
}
