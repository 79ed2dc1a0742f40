namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class RenderRoot
{
    public void SetActive(bool isActive)
    {
        foreach (var render in renders)
        {
            render.SetActive(isActive);
        }
    }
}
