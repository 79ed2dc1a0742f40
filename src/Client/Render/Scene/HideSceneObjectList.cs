namespace Vantor.Render;

/// <summary>Scene objects that are shown and hidden together.</summary>
public sealed class HideSceneObjectList
{
    public List<SceneObject> objects = [];
    public bool active = true;

    public void Hide() => Switch(false);

    public void Show() => Switch(true);

    private void Switch(bool isShown)
    {
        if (active == isShown)
        {
            return;
        }
        active = isShown;
        foreach (var thing in objects)
        {
            if (thing != null)
            {
                thing.SetActive(isShown);
            }
        }
    }
}
