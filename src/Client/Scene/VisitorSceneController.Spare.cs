namespace Vantor.Controller.Scene;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class VisitorSceneController
{
    /// <summary>Returns the screen position of a building's top.</summary>
    public Vector2 GetVerticesUI(int BuildingIndexId) => _VisitorView == null ? default : _VisitorView.GetVerticesUI(BuildingIndexId);
}
