namespace Vantor.Render;

/// <summary>Scene objects that are shown and hidden together.</summary>
public sealed class HideSceneObjectList
{
    public List<SceneObject> objects = [];
    public bool active = true;

    public void Hide() => SetVisible(false);

    public void Show() => SetVisible(true);

    private void SetVisible(bool isShown)
    {
        if (active == isShown)
        {
            return;
        }
        active = isShown;
        foreach (var item in objects)
        {
            if (item != null)
            {
                item.SetActive(isShown);
            }
        }
    }
}
