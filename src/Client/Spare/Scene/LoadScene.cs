namespace Vantor.Game;

/// <summary>For a scene that does nothing but lead into the game.</summary>
public sealed class LoadScene : Component
{
    protected override void Started() => InitializeOnLoad.Initialize("Main");
}
