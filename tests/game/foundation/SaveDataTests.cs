/*
 * Checks what is written to the save file, what comes back after a restart, and what is left when
 * the file is broken, incomplete or can't be written. The tests change Save, store it through
 * SaveDataManager and read it again by way of Restarted. Some put files of their own into
 * Preferences.Folder to bring about the failures.
 */
using System.Numerics;
using System.Reflection;
using Engine.Storage;
using Engine;
using Game.City;
using Game.Foundation;
using Game.Navigation;
using Game.Saves;

namespace Tests.Game.Foundation;

public class SaveDataTests : GameTest
{
    /// <summary>
    /// The reset drops what is in memory, so the data returned comes from the disk. It doesn't save
    /// by itself: what should survive has to be written before.
    /// </summary>
    private static SaveData Restarted()
    {
        GameLoop.Reset();
        return SaveDataManager.SaveData;
    }

    [Fact]
    public void A_first_start_has_a_new_players_means_and_the_tutorial()
    {
        Assert.Equal((1350u, 10u, 900f, 2), (Save.Coins, Save.Gems, Save.currentEnergy, Save.qualityLevel));
        Assert.True(Save is { showFTUE: true, showAds: true, CarRadioEnabled: true, IsFirstStart: true, playerData: null, storyLineData: null });
        Assert.Equal(1, Save.playerXP.level);
    }

    [Fact]
    public void Everything_survives_a_restart_even_a_place_that_is_no_number()
    {
        Save.Coins = 77;
        // JSON has no number for NaN. That part comes back as 0, and the other two keep their
        // values.
        Save.lastPlayerPos = new Vector3(float.NaN, 2, 3);
        Save.playerData = new PlayerData { id = "hero", m_ActiveCar = "taxi" };
        Save.vehicleDataContainer.GenerateEntityData("taxi").Purchase();
        Save.storyLineData = new StoryLineData { currentChapter = new StoryLineChapter { eposides = [new() { title = new("Drive", "قد"), repetitionRequired = 2 }] } };
        SaveDataManager.Instance.Save();
        var loaded = Restarted();
        Assert.Equal((77u, new Vector3(0, 2, 3), "taxi"), (loaded.Coins, loaded.lastPlayerPos, loaded.playerData?.m_ActiveCar?.value));
        Assert.True(loaded.vehicleDataContainer.GetEntityData("taxi")!.isPurchased);
        Assert.Equal("قد", loaded.storyLineData!.currentChapter!.eposides[0].title[1]);
    }

    [Fact]
    public void A_broken_save_gives_the_previous_one_and_is_kept()
    {
        Save.Coins = 5;
        SaveDataManager.Instance.Save();
        // The second save turns the first into the previous one, so a good copy with 5 coins is
        // there when the current file is spoiled.
        SaveDataManager.Instance.Save();
        // The closing brace is missing, so the file can't be read and its 99 coins must not turn
        // up.
        File.WriteAllText(Path.Combine(Preferences.Folder, "SaveData.txt"), "{\"Coins\": 99");
        Assert.Equal(5u, Restarted().Coins);
        Assert.Single(Directory.GetFiles(Preferences.Folder, "*unreadable*"));
    }

    [Fact]
    public void A_record_that_lost_a_part_begins_that_part_anew_and_keeps_the_rest()
    {
        // The save is read at its first use, so a file laid down before that needs no reset.
        File.WriteAllText(Path.Combine(Preferences.Folder, "SaveData.txt"), "{\"Coins\": 99, \"playerXP\": null, \"vehicleDataContainer\": null}");
        Assert.Equal((99u, 1), (Save.Coins, Save.playerXP.level));
        Assert.Empty(Save.vehicleDataContainer.GetAllEntities());
    }

    [Fact]
    public void What_is_said_while_the_game_closes_is_still_written_even_when_somebody_fails()
    {
        Save.Coins = 0;
        App.Quitting += Fail;
        new SceneObject("Rewards").Add(new CoinDropPool());
        // No frame runs after this, so the coins are still flying when the game quits. They must
        // be paid and written although one listener throws.
        CoinDropPool.Instance!.Get().Play(Vector3.Zero, 10, 300);
        try
        {
            App.Quit();
        }
        finally
        {
            App.Quitting -= Fail;
            // The flag is static and would outlast the test, and the restart below needs its
            // singletons again.
            SingletonComponentBase.Quitting = false;
        }
        ExpectFailures();
        Assert.Equal(300u, Restarted().Coins);

        static void Fail() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void A_disk_that_refuses_loses_nothing_and_is_tried_again()
    {
        Save.Coins = 5;
        SaveDataManager.Instance.Save();
        // A save goes to this name first. A folder standing there makes the writing fail before
        // the good file is touched.
        var inTheWay = Directory.CreateDirectory(Path.Combine(Preferences.Folder, "SaveData.txt.new"));
        Save.Coins = 6;
        SaveDataManager.Instance.Save();
        // Tried twice, since a second failure must not push out the good file either.
        SaveDataManager.Instance.Save();
        Assert.Contains("\"Coins\":5,", File.ReadAllText(Path.Combine(Preferences.Folder, "SaveData.txt")));
        inTheWay.Delete();
        SaveDataManager.Instance.Save();
        Assert.Equal(6u, Restarted().Coins);
    }

    [Fact]
    public void Saves_keep_the_names_that_players_have_on_disk()
    {
        var written = System.Text.Json.Nodes.JsonNode.Parse(SaveFormat.Write(new SaveData()))!.AsObject().Select(member => member.Key);
        // Compares names and order alike, so a renamed field, which would no longer be found in
        // the players' files, fails here.
        Assert.Equal(typeof(SaveData).GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => field.Name), written);
        // The count has to be changed by hand together with the fields.
        Assert.Equal(107, written.Count());
        var car = new VehicleDataContainer();
        car.GenerateEntityData("x");
        Assert.Contains("\"id\":{\"_id\":\"x\"}", SaveFormat.Write(car));
    }
}
