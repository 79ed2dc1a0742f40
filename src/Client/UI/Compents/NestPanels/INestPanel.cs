namespace Vantor.UI.Compents;

/// <summary>A page inside a panel.</summary>
public interface INestPanel
{
    void Init();

    void OnClose();

    void Hide();

    void Show();

    void SetNestPanel(NestPanel owner);

    int GetPanelId();

    void SetPanelId(int id);
}
