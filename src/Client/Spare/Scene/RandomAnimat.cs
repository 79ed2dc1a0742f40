namespace Vantor.Render;

/// <summary>Lets equal things animate differently.</summary>
public sealed class RandomAnimat : Component
{
    private const float _most = 1.1f;

    private Animator? ani;

    public void SetRamdomValue(float value)
    {
        if (ani != null)
        {
            ani.SetFloat("_random", value);
        }
    }

    protected override void Started()
    {
        ani = GetComponent<Animator>();
        SetRamdomValue(Random.Shared.NextSingle() * _most);
    }
}
