namespace Vantor.Engine.Tests;

/// <summary>Tests models, the XML files that describe 3D objects.</summary>
public sealed class ModelTests : IDisposable
{
    public ModelTests() => Loop.Start(new Headless());

    public void Dispose() => Loop.Stop();

    [Fact]
    public void Model_creates_its_parts_with_their_positions_and_components()
    {
        var models = new ModelReader(static name => name switch
        {
            "palette" => """<Palette snow="#FFFFFF"/>""",
            "lamp" => """<Model><Box size="1,2,1" color="snow"/><Part name="Light" at="0,2,0"><Add component="ParticleSystem" Rate="3" Lifetime="1..2" Colors="snow #FF0000" Shape="Star"/></Part></Model>""",
            "street" => """<Model><Use model="lamp" at="5,0,0" scale="2"/></Model>""",
            _ => null,
        });

        var street = models.Find("street")!.Create();

        var light = street.Transform.Find("Light")!;
        Assert.Equal((new Vector3(5, 4, 0), new Vector3(2)), (light.Position, light.WorldScale));
        var particles = light.GetComponent<ParticleSystem>()!;
        Assert.Equal((3, new Between(1, 2), ParticleShape.Star), (particles.Rate, particles.Lifetime, particles.Shape));
        Assert.Equal([Color.White, Color.Red], particles.Colors);
        Assert.Equal(new Bounds(new Vector3(4, 0, -1), new Vector3(6, 4, 1)), street.GetComponent<MeshRenderer>()!.Bounds);
        Assert.Null(models.Find("nothing"));
    }

    [Fact]
    public void Identical_parts_share_a_mesh()
    {
        var sky = new ModelReader(static _ => null).Parse("sky", """
            <Model>
              <Part name="Cloud" at="1,0,0" scale="2"><Box size="1,1,1" color="#FFFFFF"/></Part>
              <Part name="Cloud" at="5,0,0"><Box size="1,1,1" color="#FFFFFF"/></Part>
              <Part name="Sun"><Box size="1,1,1" color="#FFFF00"/></Part>
            </Model>
            """);

        Assert.Same(sky.Parts[0].Mesh, sky.Parts[1].Mesh);
        Assert.NotSame(sky.Parts[0].Mesh, sky.Parts[2].Mesh);
    }

    [Fact]
    public void Disc_normals_all_point_up()
    {
        var disc = new ModelReader(static _ => null).Parse("disc", """<Model><Ring radius="2" sides="6" color="#FFFFFF"/></Model>""").Mesh!;
        Assert.Equal(6 * 3, disc.Normals.Length);
        Assert.All(disc.Normals, static normal => Assert.True(Vector3.Distance(normal, Vector3.UnitY) < 1e-5f));
    }

    [Theory]
    [InlineData("""<Model><Box size="1,1,1" color="nocolour"/></Model>""", "nocolour")]
    [InlineData("""<Model><Add component="Nothing"/></Model>""", "Nothing")]
    [InlineData("""<Model><Add component="ParticleSystem" Rat="3"/></Model>""", "Rat")]
    [InlineData("""<Model><Add component="ParticleSystem" Loops="on"/></Model>""", "has Loops=\"on\": write \"yes\" or \"no\"")]
    [InlineData("""<Model><Add component="ParticleSystem" Lifetime="1-2"/></Model>""", "has Lifetime=\"1-2\": \"1-2\" isn't a number")]
    [InlineData("""<Model><Box sise="1,1,1" color="#FFFFFF"/></Model>""", "can't have a value \"sise\"")]
    [InlineData("""<Model><Part name="A" shown="false"/></Model>""", "has shown=\"false\"")]
    [InlineData("""<Model shadow="no"/>""", "has shadow=\"no\": write \"none\"")]
    [InlineData("""<Model><Use model="missing"/></Model>""", "missing")]
    public void Error_names_the_mistake_in_a_model(string model, string mistake) =>
        Assert.Contains(mistake, Assert.ThrowsAny<Exception>(() => new ModelReader(name => name == "it" ? model : null).Find("it")).Message);
}
