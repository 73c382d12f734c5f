/*
 * Checks that progress outlives restarts, damaged files, a refusing disk and a sudden end. The
 * tests change Save or put a text in SaveData.txt, then load again and compare. Restarted drops
 * the running game, so what it returns has to come from the folder, while OnDisk reads the file
 * itself without touching the game. A test that plants a file does so before it first reads Save,
 * because that reading loads it.
 */
using System.Text.Json.Nodes;
using Engine.Storage;
using Engine.UI;
using Game;
using Game.Content;
using Game.Foundation;
using Game.Menus;
using Game.Navigation;
using Game.Progression;
using Game.Saves;

namespace Tests.Game.Saves;

public sealed class SaveDataTests : GameTest
{
    /// <summary>
    /// Reset lets go of the loaded state, so the getter after it has to load anew.
    /// </summary>
    private static SaveData Restarted()
    {
        GameLoop.Reset();
        return SaveDataManager.SaveData;
    }

    [Fact]
    public void A_first_start_has_a_new_players_means_and_the_tutorial()
    {
        // Nothing has been written yet, so these are the values a save begins with.
        Assert.Equal((1350u, 10u, 900f, 2), (Save.Coins, Save.Gems, Save.currentEnergy, Save.qualityLevel));
        Assert.True(Save is { showFTUE: true, showAds: true, CarRadioEnabled: true, IsFirstStart: true, playerData: null, storyLineData: null });
        Assert.Equal(1, Save.playerXP.level);
    }

    [Fact]
    public void Everything_survives_a_restart_even_a_place_that_is_no_number()
    {
        Save.Coins = 77;
        // JSON has no number for NaN. Only the broken coordinate may become 0; the 2 and the 3
        // beside it have to come back.
        Save.lastPlayerPos = new Vector3(float.NaN, 2, 3);
        Save.playerData = new PlayerData { id = "hero", m_ActiveCar = "taxi" };
        Save.vehicleDataContainer.GenerateEntityData("taxi").Purchase();
        Save.storyLineData = new StoryLineData { currentChapter = new StoryLineChapter { eposides = [new() { title = new("Drive", "قد"), repetitionRequired = 2 }] } };
        SaveDataManager.Instance.Save();
        var loaded = Restarted();
        Assert.Equal((77u, new Vector3(0, 2, 3), "taxi"), (loaded.Coins, loaded.lastPlayerPos, loaded.playerData?.m_ActiveCar?.value));
        Assert.True(loaded.vehicleDataContainer.GetEntityData("taxi")!.isPurchased);
        // Index 1 is the second of the two texts given to title, here with letters beyond ASCII.
        Assert.Equal("قد", loaded.storyLineData!.currentChapter!.eposides[0].title[1]);
    }

    [Fact]
    public void A_broken_save_gives_the_previous_one_and_is_kept()
    {
        Save.Coins = 5;
        SaveDataManager.Instance.Save();
        // The second save makes the first one the previous copy. Both hold 5 coins, so 5 must come
        // back once the newer is broken.
        SaveDataManager.Instance.Save();
        // The text breaks off before its closing brace. Its 99 coins must not be taken, and the
        // file has to remain under a name with "unreadable" in it.
        File.WriteAllText(Path.Combine(Preferences.Folder, "SaveData.txt"), "{\"Coins\": 99");
        Assert.Equal(5u, Restarted().Coins);
        Assert.Single(Directory.GetFiles(Preferences.Folder, "*unreadable*"));
    }

    /// <summary>
    /// Each case spoils one place: a part that is null, a list that is null or holds null or a
    /// number, or single values of a wrong kind, such as -1 for the unsigned Gems.
    /// </summary>
    [Theory]
    [InlineData("\"playerXP\": null")]
    [InlineData("\"vehicleDataContainer\": null")]
    [InlineData("\"vehicleDataContainer\": {\"entityDataList\": null}")]
    [InlineData("\"vehicleDataContainer\": {\"entityDataList\": [null]}")]
    [InlineData("\"Gems\": -1, \"currentEnergy\": \"tired\", \"IsFirstStart\": null")]
    [InlineData("\"vehicleDataContainer\": {\"entityDataList\": [7]}")]
    public void A_record_that_lost_a_part_begins_that_part_anew_and_keeps_the_rest(string lost)
    {
        File.WriteAllText(InFolder("SaveData.txt"), $"{{\"Coins\": 99, {lost}}}");
        Assert.Equal((99u, 1), (Save.Coins, Save.playerXP.level));
        // Entries that are null or a number are dropped, not kept as empty cars, and the container
        // still has to make new ones.
        Assert.Empty(Save.vehicleDataContainer.GetAllEntities());
        Assert.False(Save.vehicleDataContainer.GenerateEntityData("taxi").isPurchased);
    }

    [Fact]
    public void Last_words_are_written_even_when_a_listener_fails()
    {
        Save.Coins = 0;
        // Fail throws while the game quits. The 300 coins still on their way must reach the file
        // all the same.
        App.Quitting += Fail;
        new SceneObject("Rewards").Add(new CoinDropPool());
        CoinDropPool.Instance!.Get().Play(Vector3.Zero, 10, 300);
        try
        {
            App.Quit();
        }
        finally
        {
            App.Quitting -= Fail;
            // The flag is static and would tell the tests after this one that the game is still
            // quitting.
            SingletonComponentBase.Quitting = false;
        }
        ExpectFailures();
        Assert.Equal(300u, Restarted().Coins);

        static void Fail() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void What_still_flies_to_its_counter_is_saved()
    {
        Save.Coins = 0;
        new SceneObject("Rewards").Add(new CoinDropPool());
        // The 300 coins are in flight and Save.Coins is still 0. Saving has to count them in, or a
        // restart at this moment would lose them.
        CoinDropPool.Instance!.Get().Play(Vector3.Zero, 10, 300);
        SaveDataManager.Instance.Save();
        Assert.Equal(300u, Restarted().Coins);
    }

    [Fact]
    public void A_disk_that_refuses_loses_nothing_is_told_once_and_tried_again()
    {
        Save.Coins = 5;
        SaveDataManager.Instance.Save();
        // A directory under the name of the new file makes writing it fail, while SaveData.txt
        // with its 5 coins stays as it was.
        var inTheWay = Directory.CreateDirectory(InFolder("SaveData.txt.new"));
        Save.Coins = 6;
        // Three saves fail one after the other, but only one message may come of them.
        for (var i = 0; i < 3; i++)
        {
            SaveDataManager.Instance.Save();
            Frames(5);
        }
        Assert.True(IsToldSomethingAfter(0.5f));
        // Nine more seconds let the message run out. A second or third one would still be showing
        // or waiting.
        Assert.False(IsToldSomethingAfter(9));
        Assert.Equal(MenuTexts.QuitUnsaved.GetText(), WhatQuittingSays());
        Assert.Contains("\"Coins\":5,", File.ReadAllText(InFolder("SaveData.txt")));
        inTheWay.Delete();
        // No test code saves after the directory is gone. The question about quitting has to try
        // again by itself, and its text tells whether that went well.
        Assert.Equal(MenuTexts.QuitComfort.GetText(), WhatQuittingSays());
        Assert.Equal(6u, Restarted().Coins);
    }

    /// <summary>Somebody played this: two jobs, a car bought, a gift taken. Whatever changes in the code, it is his.</summary>
    [Fact]
    public void A_players_saved_game_loads_with_all_it_holds()
    {
        // The saved game is copied beside the test assembly and is loaded unchanged.
        var text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "a-players-save.json"));
        File.WriteAllText(InFolder("SaveData.txt"), text);

        Assert.Equal((396429u, 130u, 857f, 2), (Save.Coins, Save.Gems, Save.currentEnergy, Save.qualityLevel));
        Assert.Equal((4, 1979, 1), (Save.playerXP.level, Save.playerXP.XpTotal, Save.m_dailyRewarddata.giftIndex));
        Assert.Equal(["corniche", "pepper", "minnow"], Save.vehicleDataContainer.GetAllEntities().Where(static car => car.isPurchased).Select(static car => car.id!.value));
        Assert.Equal(new Vector3(-373.89984f, 3.14f, 207.76283f), Save.vehicleDataContainer.GetEntityData("pepper")!.position);
        Assert.Equal(0.85846925f, Save.vehicleDataContainer.GetEntityData("corniche")!.fuelShare);
        Assert.Equal("Drift on the road", Save.storyLineData!.currentChapter!.eposides[0].title[0]);
        Assert.True(Save.playerData is { m_IsInVehicle: true, m_HasPosition: true });

        // Writes the loaded game again and compares it with the text. Lost walks both trees and
        // names each path that differs, such as "save.Coins". It asks only for members of the old
        // text, so new ones do no harm; a list of another length is named as a whole.
        var kept = JsonNode.Parse(SaveFormat.Write(Save))!;
        Assert.Empty(Lost(JsonNode.Parse(text)!, kept, "save"));
    }

    [Fact]
    public void A_saved_game_that_can_not_be_read_is_kept_and_the_player_is_told()
    {
        File.WriteAllText(InFolder("SaveData.txt"), "no saved game");
        // Reading Save loads the file, finds no JSON and begins a new game with its 1350 coins.
        // The message needs the frame after it.
        Assert.Equal(1350u, Save.Coins);
        Frames(1);
        Assert.True(IsToldSomethingAfter(0.5f));
        // The text must survive letter for letter under the name it was set aside as.
        Assert.Equal("no saved game", File.ReadAllText(InFolder(Preferences.SetAsideAs("SaveData")!)));
    }

    /// <summary>What a power cut would leave.</summary>
    [Fact]
    public void Progress_reaches_the_disk_before_a_power_cut()
    {
        Save.Coins = 5;
        // 590 frames of 0.1 s are 59 s, and nothing is written yet. The next 20 pass the full
        // minute, at which the game saves by itself.
        Frames(590, 0.1f);
        Assert.False(File.Exists(InFolder("SaveData.txt")));
        Frames(20, 0.1f);
        Assert.Equal(5u, OnDisk());

        Save.Coins = 6;
        // Losing the focus writes at once, without a frame in between.
        App.SetFocus(false);
        Assert.Equal(6u, OnDisk());

        new SceneObject("Rewards").Add(new CoinDropPool());
        CoinDropPool.Instance!.Get().Play(Vector3.Zero, 10, 300);
        // Only 7 s pass, so these coins do not wait for the next full minute: 6 and 300 make 306.
        Frames(70, 0.1f);
        Assert.Equal(306u, OnDisk());

        static uint OnDisk() => SaveFormat.Read<SaveData>(File.ReadAllText(InFolder("SaveData.txt"))).Coins;
    }

    /// <summary>
    /// Moves only the canvas on, in steps of 0.1 s, so messages come and go while the game itself
    /// stands still. The answer is whether any is showing at the end.
    /// </summary>
    private static bool IsToldSomethingAfter(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f) GameWindow.Canvas.Update(0.1f);
        return GameWindow.Canvas.Overlay.Children.OfType<Toasts>().Single().Children.Count > 0;
    }

    /// <summary>
    /// Opens the question as the pause menu does and reads its text from the screen on top.
    /// </summary>
    private static string WhatQuittingSays()
    {
        PauseMenu.AskToQuit();
        return GameWindow.Canvas.TopScreen!.Find<Label>("text")!.Text.ToString();
    }

    private static string InFolder(string file) => Path.Combine(Preferences.Folder, file);

    /// <summary>What the newer text says otherwise, or not at all. It may say more.</summary>
    private static IEnumerable<string> Lost(JsonNode? was, JsonNode? now, string path) => (was, now) switch
    {
        (JsonObject before, JsonObject after) => before.SelectMany(member => Lost(member.Value, after[member.Key], $"{path}.{member.Key}")),
        (JsonArray before, JsonArray after) when before.Count == after.Count => before.SelectMany((item, i) => Lost(item, after[i], $"{path}[{i}]")),
        _ => JsonNode.DeepEquals(was, now) ? [] : [path],
    };
}
