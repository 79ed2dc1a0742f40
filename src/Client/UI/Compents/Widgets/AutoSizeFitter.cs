namespace Vantor.UI.Compents;

/// <summary>Updates the layout of a hidden object as soon as the object is shown, so that its size can be read. Then removes itself.</summary>
public sealed class AutoSizeFitter : Component
{
    protected override void Activated()
    {
        UITools.GetInstance().RefreshContentSizeFitter2(Owner);
        Destroy(this);
    }
}
