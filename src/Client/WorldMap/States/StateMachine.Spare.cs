namespace Vantor.Game.WorldMap.StateMachine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class StateMachine<T>
{
    public void OnFixedUpdate(float deltaTime) => _currentState?.OnFixedUpdate(deltaTime);
}
