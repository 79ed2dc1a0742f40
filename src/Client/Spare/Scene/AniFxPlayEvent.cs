namespace Vantor.Render;

/// <summary>A list of effects that an animation starts and stops by number, counted from 1.</summary>
public sealed class AniFxPlayEvent : Component
{
    public List<SceneObject> VfxGO = [];

    /// <summary>Restarts an effect. Does nothing if there is none with this number.</summary>
    public void PlayList(int n)
    {
        DisableList(n);
        Find(n)?.Invoke(true);
    }

    public void DisableList(int n) => Find(n)?.Invoke(false);

    /// <summary>Returns the method that shows or hides an effect, or null.</summary>
    private Action<bool>? Find(int n) => n >= 1 && n <= VfxGO.Count && VfxGO[n - 1] != null ? VfxGO[n - 1].SetActive : null;
}
