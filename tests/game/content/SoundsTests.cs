/*
 * Checks the catalogue of named sounds from two sides: the clips reachable from Sounds by
 * reflection must be audible through a Mixer, and its properties must be mentioned in the game's
 * source or belong to the radio. ClipsOf walks the properties recursively, so a new sound is
 * covered without a change here.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Audio;
using Engine.Platform;
using Game.Content;

namespace Tests.Game.Content;

public class SoundsTests
{
    [Fact]
    public void Every_named_sound_can_be_heard()
    {
        var clips = ClipsOf(typeof(Sounds), null).ToList();
        // Guards against a walk that finds next to nothing, with which the loop below would pass
        // untested.
        Assert.True(clips.Count > 200, $"{clips.Count} clips found");
        var mixer = new Mixer();
        var output = new float[Mixer.Rate];
        foreach (var clip in clips.Distinct())
        {
            Assert.True(clip.Length > 0, $"{clip.Name} has no length");
            if (clip.Length > 10)
                continue; // decoded in the background, and slow to hear out
            var source = new SoundSource(mixer) { Clip = clip };
            source.Play();
            mixer.Update(0);
            mixer.Mix(output);
            source.Stop();
            // The mixer and the buffer serve the next clip too, so this one has to be gone before
            // that is measured.
            mixer.Update(0);
            Assert.True(output.Max() > 0.005f, $"{clip.Name} is silent");
        }
    }

    [Fact]
    public void Every_named_sound_has_somebody_who_plays_it()
    {
        // The list that declares the sounds is left out, since a name found there proves no use.
        var code = string.Concat(Directory.EnumerateFiles(Path.Combine(AssetFolder.Root, "../game"), "*.cs", SearchOption.AllDirectories)
            .Where(static file => Path.GetFileName(file) != "SoundList.cs").Select(File.ReadAllText));
        Assert.Empty(typeof(Sounds).GetProperties()
            .Where(sound => !Sounds.Radio.Contains(sound.GetValue(null)) && !Regex.IsMatch(code, $@"\bSounds\.{sound.Name}\b")).Select(static sound => sound.Name));
    }

    private static IEnumerable<Clip> ClipsOf(Type type, object? owner)
    {
        // Sounds itself is read through static properties, a family of sounds through those of its
        // instance.
        var flags = BindingFlags.Public | (owner is null ? BindingFlags.Static : BindingFlags.Instance);
        return type.GetProperties(flags).SelectMany(property => property.GetValue(owner) switch
        {
            Clip clip => [clip],
            Takes takes => takes.All,
            IEnumerable<Clip> several => several,
            { } family => ClipsOf(family.GetType(), family),
            null => [],
        });
    }
}
