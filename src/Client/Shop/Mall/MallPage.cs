namespace Vantor.UI.Mall;

/// <summary>A page of the mall. It is made when its tab is first chosen.</summary>
public abstract class MallPage : NestPanelBase_Msg
{
    protected MallPanel Mall { get; private set; } = null!;

    /// <summary>Its tab has been chosen.</summary>
    public void Open(MallPanel mall)
    {
        Mall = mall;
        Refresh(false);
    }

    /// <summary>Something has changed. A purchase may be over only when the mall has long been closed.</summary>
    public void Reload()
    {
        if (this != null)
        {
            Refresh(stay: true);
        }
    }

    /// <param name="stay">Where the player has scrolled to.</param>
    protected abstract void Refresh(bool stay);

    /// <summary>A cell for a list.</summary>
    protected static SceneObject Cell(AssetInfo skin) => skin.LoadTemplate();
}
