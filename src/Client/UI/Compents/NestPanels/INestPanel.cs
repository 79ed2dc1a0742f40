namespace Vantor.UI.Compents;

/// <summary>A page inside a panel, see <see cref="NestPanel"/>.</summary>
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
