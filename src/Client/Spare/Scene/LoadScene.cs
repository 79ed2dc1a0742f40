namespace Vantor.Game;

/// <summary>Starts the game from a scene that has no other purpose.</summary>
public sealed class LoadScene : Component
{
    protected override void Started() => InitializeOnLoad.Initialize("Main");
}
