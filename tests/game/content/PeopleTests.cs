/*
 * Checks the data that people are made of: that outfits name existing pieces and merge into one
 * cheap mesh, and that animation graphs lead only to states they contain. One test also plays the
 * hero's graph through a sequence of parameters and compares the state after given times. Models
 * and clips come from the same set, "people/people".
 */
using System.Reflection;
using Engine.Animation;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Tests.Engine;

namespace Tests.Game.Content;

public class PeopleTests : EngineTest
{
    [Fact]
    public void Everybody_is_dressed_in_pieces_that_exist()
    {
        var wardrobe = Models.Get("people/people").File;
        Outfit[] all = [People.Hero, People.Officer, People.TaxiDriver, People.Boxer("police"), .. People.Townspeople];
        foreach (var outfit in all)
        {
            foreach (var garment in outfit.Wears)
                Assert.True(wardrobe.FindNode(garment.Piece) >= 0, $"There is no {garment.Piece}.");
            var model = Person.Dressed(outfit);
            Assert.Single(model.File.Meshes[0].Parts); // one draw each
            // The distant version must have fewer than half the triangles, rounded down: of 1001,
            // at most 499.
            Assert.True(model.Far!.File.Meshes[0].Parts[0].TriangleCount < model.File.Meshes[0].Parts[0].TriangleCount / 2);
        }
    }

    /// <summary>The hero's day: what the game sets, and what is to be seen.</summary>
    [Fact]
    public void The_hero_moves_as_the_game_says()
    {
        // The steps below form one continuous run: each expectation starts from the state and time
        // the previous one left, so reordering or removing one shifts those after it.
        var body = Person.Embody(new SceneObject("hero"), People.Hero, Movements.Hero);
        body.Parameters.Set("Grounded", true);
        Expect("Idle", 0.1f);
        body.Parameters["Speed"] = 10;
        Expect("Move", 0.2f);
        body.Parameters.Trigger("Jump");
        body.Parameters.Set("Grounded", false);
        Expect("Jump", 0.1f);
        Expect("Air", 0.5f);
        body.Parameters.Set("Grounded", true);
        // Landing is brief: it is looked for after two frames, and 0.3 s later the graph has gone
        // on to Move by itself, since Speed is still 10.
        Expect("Land", 0.03f);
        Expect("Move", 0.3f);
        body.Parameters["Speed"] = 0;
        body.Parameters.Set("FallFlat", true);
        Expect("Fall Flat", 0.3f);
        Expect("Lie", 1.5f);
        body.Parameters.Set("FallFlat", false);
        body.Parameters.Set("GettingUp", true);
        Expect("Get Up", 1.9f);
        body.Parameters.Set("GettingUp", false);
        Expect("Idle", 0.3f);
        // Play enters the state directly, without a parameter, and it must hold for three seconds
        // although Grounded is set and Speed is 0.
        body.Play("In Car");
        Expect("In Car", 3);
        body.Play("Idle");
        Expect("Idle", 0.5f);

        // Advances the time first and then compares. Seconds are rounded up to whole frames, so
        // 0.03 s becomes 1.8 and thus 2 frames.
        void Expect(string state, float after)
        {
            Frames((int)MathF.Ceiling(after * 60));
            Assert.Equal(state, body.State());
        }
    }

    /// <summary>Graphs are data: every state they lead to has to be there, and every clip.</summary>
    [Fact]
    public void All_movements_are_complete()
    {
        // Reflection picks up a new graph without a change here. It also means that a public
        // static field of another type in Movements would fail the cast.
        foreach (var field in typeof(Movements).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            var graph = (AnimatorGraph)field.GetValue(null)!;
            var animator = new Animator(AnimationSet.Of("people/people"), graph);
            // A target is looked up in the layer its lead belongs to, so a state of that name in
            // another layer does not count.
            for (var i = 0; i < graph.Layers.Length; i++)
                foreach (var lead in graph.Layers[i].States.SelectMany(state => state.Leads).Concat(graph.Layers[i].FromAny))
                    Assert.True(animator.HasState(lead.To, i), $"{field.Name} leads to {lead.To}, which is missing.");
        }
    }
}
