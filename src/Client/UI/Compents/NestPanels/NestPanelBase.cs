namespace Vantor.UI.Compents;

/// <summary>The base of pages inside a panel.</summary>
public abstract class NestPanelBase : Component, INestPanel
{
    private int PanelId;

    protected NestPanel? _NestPanel { get; private set; }

    /// <summary>The named controls of the page.</summary>
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;

    public virtual void OnClose() => Destroy(Owner);

    public virtual void Hide() => Owner.SetActive(false);

    /// <summary>Called once, when the skin stands.</summary>
    public virtual void Init()
    {
    }

    public virtual void Show() => Owner.SetActive(true);

    public void SetNestPanel(NestPanel owner) => _NestPanel = owner;

    public int GetPanelId() => PanelId;

    public void SetPanelId(int id) => PanelId = id;
}
