namespace Vantor.UI.Compents;

/// <summary>Base class of pages inside a panel.</summary>
public abstract class NestPanelBase : SkinPart, INestPanel
{
    /// <summary>The id by which <see cref="_NestPanel"/> finds the page.</summary>
    private int PanelId;

    /// <summary>Manages the pages of the panel; null during <see cref="Init"/>.</summary>
    protected NestPanel? _NestPanel { get; private set; }

    public virtual void OnClose() => Destroy(Owner);

    public virtual void Hide() => Owner.SetActive(false);

    /// <summary>Called once, when the skin has been created.</summary>
    public virtual void Init()
    {
    }

    public virtual void Show() => Owner.SetActive(true);

    public void SetNestPanel(NestPanel owner) => _NestPanel = owner;

    public int GetPanelId() => PanelId;

    public void SetPanelId(int id) => PanelId = id;
}
