namespace Vantor.UI.HeroCard;

/// <summary>Animates light over the background picture of a hero.</summary>
[ForContent]
public sealed class HeroCollectBG : Component
{
    // Two layers of light: the direction and speed of each, and its brightness.
    public Vector2 OffsetA = new(-0.705f, -2.47f);
    public Vector2 OffsetB = new(-5.65f, -4.6f);
    public float ValueA = 0.2f;
    public float ValueB = 0.2f;

    private readonly Material MyMt = new(Shader.Find("WanderingLight")!);

    protected override void Started() => GetComponent<Image>()!.Material = MyMt;

    protected override void Frame()
    {
        MyMt.SetVector("_OffsetA", new Vector4(OffsetA, 0, 0));
        MyMt.SetVector("_OffsetB", new Vector4(OffsetB, 0, 0));
        MyMt.SetFloat("_ValueA", ValueA);
        MyMt.SetFloat("_ValueB", ValueB);
    }
}
